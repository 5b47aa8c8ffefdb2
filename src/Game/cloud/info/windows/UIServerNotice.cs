using Engine.Ui;
using Game.App;
using Game.Shop;

namespace Game.Cloud;

/// <summary>Shows the next notice that hasn't been read.</summary>
public sealed class UIServerNotice : UIWindow
{
    private NoticeItem _notice = new() { DialogContent = "NoticeNone" };

    public override void OnCreate() => AddButtonClick("CloseBtn", Close);

    public override void OnScreenChanged() => ShrinkWhenWide();

    /// <summary>Back from under the store there may be no other; then it keeps its own.</summary>
    public override void OnShow()
    {
        _notice = CloudStore.Instance?.Notices.TakeUnread() ?? _notice;
        GetChildComponent<ReadingPane>("Message").Show(_notice.DialogContent ?? "");
        (string caption, Action deed) = _notice switch
        {
            { OKType: "url" } => ("NoticeOpenPage", () => WebPage.Open(_notice.OKContent ?? "")),
            { OKType: "ui", OKContent: nameof(UIStore) } => ("NoticeOpenStore", static () => UIStore.PopUp(UIStore.StoreTab.COIN, popsub: true)),
            { OKType: "ui" } => ("MessageOK", static () => { }),
            _ => ("MessageOK", (Action)Close),
        };
        AddButtonClick("OKBtn", deed).Node.GetBelow<Label>()!.Key = caption;
    }
}
