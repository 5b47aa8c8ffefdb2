using System.Numerics;
using Game.Config;

namespace Game.Shop;

/// <summary>How the editions space their goods, and which button a coin pack has.</summary>
/// <param name="CoinLeft">The x of the coin packs' left column.</param>
internal sealed record StoreLayout(float CoinLeft, Vector2 CoinStep, int ItemColumns, Vector2 ItemStep, float GiftStep, string CoinButton)
{
    private static readonly StoreLayout Usual = new(-150, new(300, -285), 4, new(140, -200), -220, "BtnMid");

    public static StoreLayout Current => GameEnviroment.Instance.CurSkin switch
    {
        SkinName.Wrenmarsh => Usual with { CoinLeft = -114, CoinStep = new(224, -230), ItemColumns = 3, ItemStep = new(146, -200) },
        SkinName.Gorsefield => Usual with { CoinLeft = -114, CoinStep = new(224, -260), ItemColumns = 3, ItemStep = new(154, -216), GiftStep = -180 },
        SkinName.Brambleton => Usual with { CoinButton = "BtnMid1" },
        _ => Usual,
    };

    /// <summary>All are drawn for the usual spacing, and shrink with it.</summary>
    public Vector3 CoinScale => Scale(CoinStep.X / Usual.CoinStep.X);

    public Vector3 GiftScale => Scale(GiftStep / Usual.GiftStep);

    public Vector3 CoinPlace(int slot, float top) => new(new Vector2(CoinLeft, top) + (new Vector2(slot % 2, slot / 2) * CoinStep), 0);

    /// <summary>The columns stand in the middle of the shelf.</summary>
    public Vector3 ItemPlace(int slot, float top) =>
        new(new Vector2(0, top) + (new Vector2((slot % ItemColumns) - ((ItemColumns - 1) / 2f), slot / ItemColumns) * ItemStep), 0);

    private static Vector3 Scale(float scale) => new(scale, scale, 1);
}
