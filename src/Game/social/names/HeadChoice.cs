using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;

namespace Game.Social;

/// <summary>The built-in heads as buttons around its object, all copies of its one child. The chosen one is marked.</summary>
public sealed class HeadChoice : Component
{
    private Node[] _heads = [];

    public int Columns { get; set; } = 3;

    /// <summary>To the next column and to the next row.</summary>
    public Vector2 Step { get; set; }

    /// <summary>Counted from 1.</summary>
    public int Chosen { get; private set; }

    /// <summary>The player has pressed that head.</summary>
    public Action<int>? OnChoose { get; set; }

    private int Rows => _heads.Length / Columns;

    private float Height => _heads[0].Get<Sprite>()!.Width - ((Rows - 1) * Step.Y);

    /// <summary>Heads that stand further apart are drawn smaller, and so take the same height.</summary>
    public void Respace(Vector2 step)
    {
        float before = Height;
        Step = step;
        Node.Scale *= before / Height;
        Lay();
    }

    public void Mark(int number)
    {
        Chosen = number;
        foreach ((int i, Node head) in _heads.Index())
        {
            head.Find("selected")!.Active = i + 1 == number;
        }
    }

    protected override void OnCreate()
    {
        _heads = new CellList(Node.Children[0]).Show(HeadPictures.BuiltInCount);
        foreach ((int i, Node head) in _heads.Index())
        {
            head.Name = head.Get<Sprite>()!.Picture = $"Head{i + 1}";
            head.Get<Button>()!.OnClick = () => Choose(i + 1);
        }

        Lay();
        Mark(1);
    }

    private void Lay()
    {
        var middle = new Vector2(Columns - 1, Rows - 1) / 2;
        foreach ((int i, Node head) in _heads.Index())
        {
            head.Position = new Vector3((new Vector2(i % Columns, i / Columns) - middle) * Step, 0);
        }
    }

    private void Choose(int number)
    {
        Mark(number);
        _heads[number - 1].Get<TweenScale>()!.Restart();
        OnChoose?.Invoke(number);
    }
}
