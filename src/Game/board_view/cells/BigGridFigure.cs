using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.Board;
using Game.Config;

namespace Game.BoardView;

/// <summary>A block over several cells. With each hit a mark goes out, and its cracks spread.</summary>
public sealed class BigGridFigure : Component
{
    internal const string SmallCrack = "BigGridCrack1";
    internal const string WideCrack = "BigGridCrack2";

    /// <summary>Leaves a coat to be seen all around it.</summary>
    private const float SizeOnCoat = 0.9f;

    public Sprite Crack { get; set; } = null!;

    public LifeMarks Marks { get; set; } = null!;

    /// <summary>Moves from its anchor to the middle of its cells.</summary>
    internal void Cover(BigGridData kind, BigGridPicture picture, bool isOnCoat)
    {
        Node.Position += new Vector3(picture.Width - 1, 1 - picture.Height, 0) * BoardGeometry.BLOCKWIDTHHALF;
        float size = isOnCoat ? SizeOnCoat : GameEnviroment.Instance.CurSkin == SkinName.Tinselbay ? 1.1f : 1;
        Node.Scale = new Vector3(size, size, 1);
        Marks.Lay(kind.Strenth);
    }

    internal void Show(int life)
    {
        Marks.Left = life;
        Crack.Picture = life >= Marks.Count ? "" : 2 * life > Marks.Count ? SmallCrack : WideCrack;
    }
}
