/*
 * Shows the wheel from a certain stage on, with its spins as the notice count. Title and countdown
 * share one label: Fill writes the title, and while the board waits, the Tick that follows writes
 * the time over it.
 */
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Events;

namespace Game.IngameUi;

/// <summary>The wheel, with the spins that the player has. Without one it says when the next is free.</summary>
internal sealed class LuckyDrawBoard : HudBoard
{
    private const string TitleKey = "UIActivityDrawTitle";

    private readonly Label _text;
    private readonly BoardTime _time;
    private bool _waits;

    public LuckyDrawBoard(UIHud hud)
        : base(hud, "LuckyDrawBoard", "LuckyDrawBtn")
    {
        _text = hud.Get<Label>("LuckyDrawBtn/ContentLabel");
        _time = new BoardTime(_text);
    }

    /// <summary>
    /// Two tickets and a video that is ready make 3.
    /// </summary>
    protected override int NoticeCount => LuckyWheel.Tickets + (HasVideoSpin ? 1 : 0);

    private static bool HasVideoSpin => LuckyWheel.UntilVideo <= TimeSpan.Zero && UIActivityDraw.CanWatchVideo(UIActivityDraw.freeSpin);

    public override void OnClick() => Windows.Open<UIActivityDraw>();

    protected override bool CheckOpen() => LuckyWheel.IsOpen && LocalUser.Current.FinishedStageCount >= CustomConfig.OpenLuckyDrawStage;

    protected override void Fill()
    {
        bool canSpin = NoticeCount > 0 && GlobalVars.Ads?.CanPlayVideo(UIActivityDraw.freeSpin) == true;
        // Once the wait is over, CountDown refreshes the board, this turns false and the title
        // stays.
        _waits = !canSpin && LuckyWheel.UntilVideo > TimeSpan.Zero;
        _text.Key = TitleKey;
    }

    protected override void Tick()
    {
        if (_waits)
        {
            CountDown(_time, LuckyWheel.UntilVideo);
        }
    }
}
