/*
 * Connects the social login to the program's scripts and news. It passes SocialNews to
 * SocialScreen, writes the login's state into the dump, and lets a script line decide the next
 * answer through SocialStandIn.
 */
using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Social;

/// <summary>The social login, and what scripts know of it.</summary>
internal sealed class SocialFeature : Feature
{
    /// <summary>
    /// Names the login only in the LoginingToKii state; every other state gives null.
    /// </summary>
    public override string? Moving => SocialLoginManager.State == SocialLoginState.LoginingToKii ? "the social login" : null;

    public override void Listen() => News.Listen<SocialNews>(SocialScreen.Show);

    public override void AddTo(Dump dump) => dump.Add("social", static () => new JsonObject
    {
        ["state"] = SocialLoginManager.State.ToString(),
        ["authorized"] = SocialLoginManager.HasLogined(),
        ["id"] = SocialLoginManager.GetSocialLoginID(),
        ["name"] = LocalUser.Current.DisplayName,
        ["hasPicture"] = CloudLoginManager.Instance?.MyHeadImg is not null,
        ["goldToShow"] = Only<SocialLoginManager>.Instance?.GoldToShow,
    });

    /// <summary>
    /// The text is what follows the answer, joined by single spaces, so it may itself hold spaces;
    /// with nothing there it is empty.
    /// </summary>
    public override void AddTo(Script script, InputCommands hand) => script.Add(
        "answer social", static line => SocialStandIn.Order(NextAnswer<SocialAnswer>.Parse(line.Word(2)), string.Join(' ', line.Words.Skip(3))));
}
