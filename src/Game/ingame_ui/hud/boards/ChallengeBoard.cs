using Game.App;
using Game.Modes;

namespace Game.IngameUi;

/// <summary>The daily challenge, with the number of tickets for it.</summary>
internal sealed class ChallengeBoard(UIHud hud) : HudBoard(hud, "ChallengeBoard", "ChallengeBtn")
{
    protected override int NoticeCount => ChallengeManager.Tickets;

    public override void OnClick() => LoginState.Instance.PopChallengeListUI();

    protected override bool CheckOpen() => ChallengeManager.IsOn && ChallengeManager.HasOpenChallenge;
}
