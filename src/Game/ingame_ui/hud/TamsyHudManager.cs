/*
 * Fills the HUD's board list in the constructor and lets a caller refresh one board after its
 * feature has changed. Such a refresh goes through HudBoards, which has the board ask its feature
 * whether it is open and then chooses anew which one pulses. When the groups change and the button
 * menu is not among those shown, the buff board steps back.
 */
using Engine.Scenes;

namespace Game.IngameUi;

/// <summary>The HUD of these editions: it adds the boards of their offers and events.</summary>
public class TamsyHudManager : HudManager
{
    /// <summary>
    /// The order decides who pulses, and the refresh methods look a board up by type, so one that
    /// is missing here makes them throw. Both festivals share a type: a lookup by it would reach
    /// only Halloween.
    /// </summary>
    public TamsyHudManager()
    {
        // Of those with something to collect, the first pulses.
        Boards.Add(
            new FreeCoinsBoard(Hud),
            new DailyRewardBoard(Hud),
            new MissionBoard(Hud),
            new SocialBoard(Hud),
            new ChallengeBoard(Hud),
            new RiddleBoard(Hud),
            new LuckyDrawBoard(Hud),
            new GiftBoard(Hud),
            new PiggyBoard(Hud),
            new BuffBoard(Hud),
            FestivalBoard.Halloween(Hud),
            FestivalBoard.Christmas(Hud),
            new CollectionBoard(Hud),
            new ChasingBoard(Hud),
            new WinningBoard(Hud),
            new OverviewBoard(Hud),
            new SubscribeBoard(Hud),
            new UserBoard(Hud));
    }

    public Node buffColorBtn => Hud.Child("BuffColor");

    public Node buffScoreBtn => Hud.Child("BuffScore");

    /// <summary>The subscription's box is being opened, and its buffs need somewhere to fly to.</summary>
    public void ShowBuffBoard() => Boards.Get<BuffBoard>().AwaitBuffs();

    public void RefreshVideoADBtn() => Boards.Refresh<FreeCoinsBoard>();

    public void RefreshRiddleBtn() => Boards.Refresh<RiddleBoard>();

    public void RefreshLuckyDrawBtn() => Boards.Refresh<LuckyDrawBoard>();

    public void RefreshGiftBoard() => Boards.Refresh<GiftBoard>();

    public void RefreshPiggyBoard() => Boards.Refresh<PiggyBoard>();

    public void RefreshCollectBoard() => Boards.Refresh<CollectionBoard>();

    public void RefreshChasingBoard() => Boards.Refresh<ChasingBoard>();

    public void RefreshWinningBoard() => Boards.Refresh<WinningBoard>();

    private protected override void OnGroupsChanged(HudItem changed)
    {
        base.OnGroupsChanged(changed);
        if (!Groups.Shows(HudItem.ButtonMenu))
        {
            // A board opened by AwaitBuffs stays in spite of this, until its next refresh.
            Boards.Get<BuffBoard>().StepBack();
        }
    }
}
