using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;

namespace Game.BoardView;

/// <summary>
/// A flight that a template makes with tweens of its own. Its first child moves, and says by its name along which axes;
/// "MoveItem" shows the picture, and "Target" stands where it goes.
/// </summary>
internal sealed class MovingObjectFlight : CurveFlight
{
    private readonly TweenPosition _way;
    private readonly TweenPosition? _otherAxis;
    private readonly Node? _mark;

    /// <exception cref="InvalidOperationException">The curve has no such template, or that lacks a part.</exception>
    public MovingObjectFlight(EffectScope scope, AnimParameter paras, FlyEffectAnimationParameter curve)
        : base(scope, Make(curve, scope.LayerOf(paras.spriteAtlast)), paras, curve)
    {
        Node mover = Node.Children[0];
        _way = mover.Get<TweenPosition>()!;
        _otherAxis = mover.Find<TweenPosition>(mover.Name == "Move-X" ? "Move-Y" : "Move-X");
        _way.Duration = Duration;
        _otherAxis?.Duration = Duration;
        _mark = Node.Find("Target");
        Node.Find<Sprite>("MoveItem")!.Picture = paras.imgName;
        mover.Position = From.Place;
        Node.GetOrAdd<ReplayTweener>().Enabled = true;
    }

    protected override void Show()
    {
        Vector3 from = From.Place;
        Vector3 to = To.Place;
        _way.From = from;
        _way.To = _way.Node.Name switch
        {
            "Move-X" => new Vector3(to.X, 0, 0),
            "Move-Y" => new Vector3(0, to.Y, 0),
            _ => to,
        };
        _otherAxis?.From = Vector3.Zero;
        _otherAxis?.To = to - _way.To;
        _mark?.Position = to;
        base.Show();
    }

    private static Node Make(FlyEffectAnimationParameter curve, Node layer)
    {
        if (curve.MovingObj.Length == 0 || ResourceManager.Singleton.Create(curve.MovingObj, layer) is not { } made)
        {
            throw new InvalidOperationException(curve.CurveName + (curve.UseMovingObj ? "没有挂载任何位移动画资源!" : "没有勾选任何位移动画!"));
        }

        string? lack = made.Find<Sprite>("MoveItem") is null ? "找不到 MoveItem!"
            : made.Children[0].Get<TweenPosition>() is null ? " 请保证 transform.GetChild(0) 可以获取到位移物件!"
            : null;
        if (lack is not null)
        {
            made.Destroy();
            throw new InvalidOperationException(made.Name + lack);
        }

        made.Name = "movingObj";
        made.Active = false;
        return made;
    }
}
