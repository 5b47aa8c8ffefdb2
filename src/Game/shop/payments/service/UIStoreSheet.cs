using Engine.Motion;
using Engine.Ui;
using Game.App;

namespace Game.Shop;

/// <summary>The store's own question, over everything of the game. Closing it in any way but by its main button is a no.</summary>
public sealed class UIStoreSheet : UIWindow
{
    private WakingButton _buy = null!;
    private Action<bool>? _answer;

    public override bool IsAboveAll => true;

    /// <param name="answer">Runs once, with whether the player buys.</param>
    public void Ask(PurchaseRequest request, string price, Action<bool> answer)
    {
        _answer = answer;
        GetChildComponent<Sprite>("ProductIcon").Picture = request.Picture;
        GetChildComponent<Label>("ProductName").Text = request.Title;
        GetChildComponent<Label>("Price").Text = price;
        ShowWindow();
    }

    public override void OnCreate()
    {
        _buy = new WakingButton(AddButtonClick("BuyBtn", Buy), GetChildComponent<Sprite>("BuyColour"), GetChildComponent<ClipPlayer>("BuyBtn"));
        AddButtonClick("CancelBtn", Close);
    }

    public override void OnShow() => _buy.Sleep();

    public override void OnUpdate()
    {
        base.OnUpdate();
        _buy.Update();
    }

    public override void OnHide() => Answer(buys: false);

    private void Buy()
    {
        Answer(buys: true);
        Close();
    }

    private void Answer(bool buys)
    {
        Action<bool>? answer = _answer;
        _answer = null;
        answer?.Invoke(buys);
    }
}
