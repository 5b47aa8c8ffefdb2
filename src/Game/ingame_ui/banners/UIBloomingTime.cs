using Engine.Ui;
using Game.App;

namespace Game.IngameUi;

/// <summary>Praises a long chain of matches: the longer, the louder.</summary>
public sealed class UIBloomingTime : UIWindow
{
    public const int ShortestChain = 5;

    /// <summary>The matches of the move.</summary>
    public int Chain
    {
        set => GetChildComponent<Label>("Words").Key = value switch
        {
            < 7 => "ChainPraiseNice",
            < 10 => "ChainPraise",
            _ => "ChainPraiseMagical",
        };
    }

    public override WindowCamera GetDefaultCamera() => WindowCamera.GameCamera;
}
