using BoardBot;
using Game.App;
using Game.Events;
using Game.IngameUi;
using Game.Offers;
using Game.Play;
using Game.Shop;

namespace Tools.Soak;

/// <summary>
/// The traveller in one try. The swaps are the measuring bot's. It takes an item from the bar before the last step of
/// a close game, for a mission, and when a pet or the board has given it.
/// </summary>
internal sealed class BoardPlay(StageTry stage, Bot bot)
{
    /// <summary>With the breath after it, a pace that the game takes for neither fast nor slow.</summary>
    private const double Thought = 0.6;

    /// <summary>With items, in one try.</summary>
    private const int MostTouches = 6;

    /// <summary>The best first.</summary>
    private static readonly PurchasedItem[] Rescues =
        [PurchasedItem.ItemInGame_Rainbow, PurchasedItem.ItemInGame_Hammer, PurchasedItem.ItemInGame_Exchange, PurchasedItem.ItemInGame_Resort];

    private readonly HashSet<PurchasedItem> _taken = [];
    private int _touchesLeft = MostTouches;
    private bool _isThinking;

    private static UIGameBottom Bar => Windows.Get<UIGameBottom>();

    /// <summary>None while there is only waiting.</summary>
    public string? NextDeed() =>
        Bar.IsItemShown ? (Bar.IsBusy ? null : Aim())
        : !StageHand.IsReady(stage) ? null
        : ThinkOrMove();

    private static string? Swap(Move? move) => move is { } swap ? Finger.Swap(swap.From, swap.To) : null;

    private string? ThinkOrMove()
    {
        _isThinking = !_isThinking;
        return _isThinking ? Finger.Wait(Thought)
            : stage.Lesson.Holds ? Swap(Sight.TaughtMove)
            : TakeItem() ?? Swap(bot.FindMove(stage.Game));
    }

    private string? TakeItem()
    {
        bool isTight = stage.Game.StepsLeft == 1 && Shortfall.Of(stage.Game).Percent >= Prospects.Close && _taken.Count == 0;
        foreach (PurchasedItem item in Rescues.Where(item => Prospects.Owns(item) && !_taken.Contains(item)))
        {
            bool isAsked = Prospects.Mission is { Type: MissionManager.MissionCase.UseItem } mission && mission.Value1 == (int)item;
            bool isFree = GameUserItemManager.Instance.GetItem(item)?.Type is UserItemType.PetItem or UserItemType.FreeBox;
            if ((isAsked || isFree || isTight) && !stage.IsStageFinish && Finger.Press(Bar.Buttons.First(button => button.Item == item).Node) is { } press)
            {
                _taken.Add(item);
                return press;
            }
        }

        return null;
    }

    /// <summary>At the pieces that the bot would swap. An item that they don't take is put back.</summary>
    private string? Aim() =>
        Finger.Press(Bar.GetChild("BtnUseItem"))
        ?? (_touchesLeft-- > 0 && Bot.Suggest(stage.Game) is var (from, to)
            ? Finger.Touch(stage.Items.FirstExchangeCell is null ? from : to)
            : Finger.Press(Bar.GetChild("CancelBtn")));
}
