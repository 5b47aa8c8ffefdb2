using System.Numerics;
using Engine.Scenes;
using Game.Config;

namespace Game.OutOfReach;

/// <summary>Puts its object somewhere else in editions whose pictures need it. Where no place is given it stays.</summary>
public sealed class SkinOffset : Component
{
    public Vector2? Marbletwist { get; set; }

    public Vector2? Tinselbay { get; set; }

    public Vector2? Larkspire { get; set; }

    protected override void OnEnable()
    {
        Vector2? place = GameEnviroment.Instance.CurSkin switch
        {
            SkinName.Marbletwist => Marbletwist,
            SkinName.Tinselbay => Tinselbay,
            SkinName.Larkspire => Larkspire,
            _ => null,
        };
        if (place is { } at)
        {
            Node.Position = new Vector3(at, 0);
        }
    }
}
