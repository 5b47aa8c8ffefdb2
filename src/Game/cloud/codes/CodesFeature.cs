using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;
using Game.Map;

namespace Game.Cloud;

/// <summary>Pays after a login what an earlier run has booked and not lived to pay.</summary>
internal sealed class CodesFeature : Feature
{
    private const float NoticeSeconds = 4;

    public override void Listen() => News.Listen<CodeNews>(static _ => MapController.Instance?.ChangeMapArea(0, bforce: true));

    public override void Create() => CloudLoginManager.Instance?.OnLoginStateChange += static state =>
    {
        if (state == KiiLoginState.LoginSuccess)
        {
            CodeClaims.Settle(CloudLoginManager.Instance.CurrentUser).ForEach(Mention);
        }
    };

    public override void AddTo(Dump dump) => dump.Add("codes", static () => new JsonObject
    {
        ["used"] = string.Join(',', CloudLoginManager.Instance?.CurrentUser.UseCodes.Select(use => use.RewordCode) ?? []),
        ["claims"] = CodeClaims.Open.Count,
        ["developer"] = GameEnviroment.Instance.OpenDevModeOnMobile,
    });

    /// <summary>The player may be anywhere by now, so no window stops them.</summary>
    private static void Mention(CloudReward paid)
    {
        if (CodePayout.Describe(paid) is var (words, _))
        {
            InGameNoticeManager.Instance?.AddNotice(words, NoticeSeconds);
        }
    }
}
