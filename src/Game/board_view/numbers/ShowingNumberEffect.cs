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

    /// <summary>What a digit covers with its edge, in sizes of the font.</summary>
    private static readonly Vector2 Digit = new(0.74f, 1.15f);

    private readonly Label _label;
    private readonly TweenAlpha _tweenAlpha;
    private readonly TweenPosition _tweenPos;
    private readonly TweenScale _tweenScale;
    private Vector2 _size;

    /// <param name="numInstance">It lives in a copy beside this object.</param>
    public ShowingNumberEffect(Node numInstance)
    {
        Node copy = numInstance.Copy();
        _label = copy.Get<Label>()!;
        _tweenAlpha = copy.Get<TweenAlpha>()!;
        _tweenPos = copy.Get<TweenPosition>()!;
        _tweenScale = copy.Get<TweenScale>()!;
        SetFree();
    }

    public bool IsFree => !_label.Node.Active;

    /// <summary>Width and height of a number when it has popped out.</summary>
    public static Vector2 SizeOf(int num, float fontSize) => Digit * fontSize * new Vector2(1 + (int)Math.Log10(Math.Max(1, num)), 1);

    /// <summary>Whether another one that starts at this place would touch it, now or when it has risen as far.</summary>
    public bool IsInTheWay(Vector2 place, Vector2 size) => !IsFree && (Touches(_label.Node.Position, place, size) || Touches(_tweenPos.From, place, size));

    /// <param name="y">Counts downward.</param>
    /// <param name="color">What has no colour of its own keeps that of the last use.</param>
    public void SetNumber(int num, float x, float y, TBlockColor color)
    {
        // A light face in an edge of its colour: a blue face would be lost on the dark board.
        if (ColorsOf(color) is (Rgba tint, Rgba edge))
        {
            _label.GradientBottom = Rgba.Lerp(tint, Rgba.White, 0.6f);
            _label.EffectColor = edge;
        }

        _size = SizeOf(num, _label.FontSize);
        _label.Write($"{num}");
        _label.Node.Active = true;

        // The newest lies in front.
        _label.Node.SiblingIndex = int.MaxValue;
        _tweenPos.From = new Vector3(x, -y, 0);
        _tweenPos.To = new Vector3(x, Rise - y, 0);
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

    /// <summary>The colour, and its darkest tone.</summary>
    private static (Rgba Tint, Rgba Edge)? ColorsOf(TBlockColor color) => color switch
    {
        TBlockColor.None or TBlockColor.Nut1 or TBlockColor.Nut2 => (Rgba.White, new Rgba(59, 23, 133)),
        TBlockColor.Purple => (new Rgba(230, 59, 224), new Rgba(112, 20, 160)),
        TBlockColor.Green => (new Rgba(20, 237, 76), new Rgba(16, 100, 20)),
        TBlockColor.Blue => (new Rgba(16, 107, 243), new Rgba(18, 63, 174)),
        TBlockColor.Yellow => (new Rgba(243, 227, 68), new Rgba(160, 72, 0)),
        TBlockColor.Red => (new Rgba(230, 57, 78), new Rgba(156, 15, 36)),
        TBlockColor.Cyan => (new Rgba(41, 208, 210), new Rgba(6, 98, 124)),
        TBlockColor.NotInUse => (new Rgba(239, 146, 32), new Rgba(138, 61, 18)),
        TBlockColor.WenXiang or TBlockColor.Bee => (new Rgba(99, 99, 99), new Rgba(56, 48, 72)),
        _ => null,
    };

    private bool Touches(Vector3 own, Vector2 place, Vector2 size) => Vector2.LessThanAll(Vector2.Abs(own.AsVector2() - place), (_size + size) / 2);
}
