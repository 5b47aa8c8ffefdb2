using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Ui;
using Game.App;

namespace Game.BoardView;

/// <summary>A picture on its way, with its shadow. The object itself only moves, so that a trail on it keeps its size.</summary>
public sealed class FlyObj : Component
{
    public Sprite Sprite { get; set; } = null!;

    public Sprite Shadow { get; set; } = null!;

    /// <summary>A hidden one from the pool, with the picture in its own size and no shadow.</summary>
    internal static FlyObj Take(EffectSprite kind, string picture, Node layer)
    {
        Node node = GameObjectPool.Instance.Instantiate(FlyEffectManager.Singleton.FlyObjOf(kind), CacheLevel.Cache5min);
        node.SetParent(layer);
        FlyObj taken = node.Get<FlyObj>()!;
        Dress(taken.Sprite, picture, Vector2.Zero);
        taken.Sprite.Color = Rgba.White;
        taken.Sprite.Depth = 0;
        taken.Sprite.Node.Active = true;
        taken.Sprite.Node.Scale = Vector3.One;
        taken.Sprite.Node.Rotation = Quaternion.Identity;
        taken.Shadow.Node.Active = false;
        return taken;
    }

    /// <param name="size">Zero is the picture's own.</param>
    internal static void Dress(Sprite sprite, string picture, Vector2 size)
    {
        sprite.Picture = picture;
        sprite.UseNativeSize();
        if (size != Vector2.Zero)
        {
            sprite.Width = size.X;
            sprite.Height = size.Y;
        }
    }
}
