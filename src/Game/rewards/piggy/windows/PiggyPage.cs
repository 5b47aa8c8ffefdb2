using Engine.Scenes;
using Engine.Ui;

namespace Game.Rewards;

/// <summary>All that <see cref="UIPiggyInfo"/> says of one piggy bank. It only shows, so the gallery can use it too.</summary>
internal sealed class PiggyPage(Node board)
{
    private readonly PiggyGifts _gifts = new(board);

    /// <param name="price">What a paid one costs, ready to read.</param>
    public void Show(PiggyData tier, int coins, string price)
    {
        bool canOpen = coins >= tier.minOpenCoin;
        bool full = coins >= tier.maxCoin;
        string state = full ? "Piggy_Tip_Full" : canOpen ? "Piggy_Tip_CanOpen" : "Piggy_Tip_CantOpen";
        board.GetBelow<PiggyFigure>()!.Show(tier, coins);
        Text("DesTop").Text = board.Scene.Services.Texts.Get(state).Replace("XXX", $"{tier.minOpenCoin}");
        Text("LabelCurrCoin").Text = $"{coins}";
        ShowButton(tier, price);
        board.Find("LabelCountDown")!.Active = full;

        // It still answers, with what is missing.
        board.Find<Button>("OpenBtn")!.Grey = !canOpen;
        _gifts.Show(tier, coins);
        ShowBar(tier, coins);
    }

    private Label Text(string name) => board.Find<Label>(name)!;

    private void ShowButton(PiggyData tier, string price)
    {
        Text("OpenLabel").Key = tier.IsFree ? "Piggy_Open_Free" : "Piggy_Purchase";
        Text("Price").Text = price;
        Text("Price").Node.Active = !tier.IsFree;
        board.Find<Table>("Offer")!.Reposition();
    }

    private void ShowBar(PiggyData tier, int coins)
    {
        Label zero = Text("ZeroCoin");
        Label mark = Text("OpenCoin");
        Label most = Text("MaxCoin");
        board.Find<ProgressBar>("CoinSlider")!.Value = tier.GetCoinSlider(coins);
        mark.Text = $"{tier.minOpenCoin}";
        most.Text = $"{tier.maxCoin}";
        mark.Node.Position = mark.Node.Position with { X = float.Lerp(zero.Node.Position.X, most.Node.Position.X, tier.GetCanOpenSlider()) };
    }
}
