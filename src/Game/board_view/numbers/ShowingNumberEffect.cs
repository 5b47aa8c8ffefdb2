using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.Board;

namespace Game.BoardView;

/// <summary>One score that rises from the board in the colour of the piece that made it. Its template says how it swells and fades.</summary>
public sealed class ShowingNumberEffect
{
    public const int UsualFontSize = 28;

    private const float Rise = 30;

    private readonly Label _label;
    private readonly TweenAlpha _tweenAlpha;
    private readonly TweenPosition _tweenPos;
    private readonly TweenScale _tweenScale;

    /// <param name="numInstance">It lives in a copy beside this object.</param>
    public ShowingNumberEffect(Node numInstance)
    {
        Node copy = numInstance.Copy();
        (_label, _tweenAlpha, _tweenPos, _tweenScale) = (copy.Get<Label>()!, copy.Get<TweenAlpha>()!, copy.Get<TweenPosition>()!, copy.Get<TweenScale>()!);
        SetFree();
    }

    public bool IsFree => !_label.Node.Active;

    /// <summary>Where it has risen to.</summary>
    public Vector2 Place => _label.Node.Position.AsVector2();

    /// <param name="y">Counts downward.</param>
    /// <param name="color">What has no colour of its own keeps that of the last use.</param>
    public void SetNumber(int num, float x, float y, TBlockColor color)
    {
        // Lit from above: blue alone would be lost on the dark board.
        _label.GradientBottom = ColorOf(color) ?? _label.GradientBottom;
        _label.GradientTop = Rgba.Lerp(_label.GradientBottom, Rgba.White, 0.85f);
        _label.Write($"{num}");
        _label.Node.Active = true;

        // The newest lies in front.
        _label.Node.SiblingIndex = int.MaxValue;
        (_tweenPos.From, _tweenPos.To) = (new Vector3(x, -y, 0), new Vector3(x, Rise - y, 0));
        _tweenPos.Restart();
        _tweenAlpha.Restart();
        _tweenScale.Restart();
    }

    public bool IsEnd() => !_tweenAlpha.Enabled;

    public void SetFree()
    {
        _label.Node.Active = false;
        SetFontSize(UsualFontSize);
    }

    public void SetFontSize(int size) => _label.FontSize = size;

    private static Rgba? ColorOf(TBlockColor color) => color switch
    {
        TBlockColor.None or TBlockColor.Nut1 or TBlockColor.Nut2 => Rgba.White,
        TBlockColor.Purple => new Rgba(230, 59, 224),
        TBlockColor.Green => new Rgba(20, 237, 76),
        TBlockColor.Blue => new Rgba(16, 107, 243),
        TBlockColor.Yellow => new Rgba(243, 227, 68),
        TBlockColor.Red => new Rgba(230, 57, 78),
        TBlockColor.Cyan => new Rgba(41, 208, 210),
        TBlockColor.NotInUse => new Rgba(239, 146, 32),
        TBlockColor.WenXiang or TBlockColor.Bee => new Rgba(99, 99, 99),
        _ => null,
    };
}
