using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;
using Game.Map;

namespace Game.Cloud;

/// <summary>Reward codes: what is seen when one has paid.</summary>
internal sealed class CodesFeature : Feature
{
    private const float NoticeSeconds = 4;

    public override void Listen()
    {
        News.Listen<CodeNews>(static _ => Only<MapController>.Instance?.ChangeMapArea(0, bforce: true));
        News.Listen<ClaimPaid>(static news => Mention(news.Reward));
    }

    public override void AddTo(Dump dump) => dump.Add("codes", static () => new JsonObject
    {
        ["used"] = string.Join(',', CloudLoginManager.Instance?.CurrentUser.UseCodes.Select(use => use.RewordCode) ?? []),
        ["claims"] = CodeClaims.Open.Value.Count,
        ["developer"] = GameEnviroment.Instance.OpenDevModeOnMobile,
    });

    /// <summary>The player may be anywhere by now, so no window stops them.</summary>
    private static void Mention(CloudReward paid)
    {
        if (CodePayout.Describe(paid) is var (words, _))
        {
            InGameNoticeManager.Instance.AddNotice(words, NoticeSeconds);
        }
    }
}
