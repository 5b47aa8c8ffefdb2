/*
 * Keeps one drawn element alive from frame to frame. Draw places it and sets a flag that Update
 * reads and clears, so an element not drawn since the last Update is due to go. If the node has an
 * effect player, Update then starts the hide effect and returns true until that stops playing. For
 * numbers, MakeDigits must run before ShowNumber, which only fills the sprites made there.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;

namespace Game.BoardView;

/// <summary>One element of the drawer, which lives as long as it is drawn, and for its hide effect.</summary>
internal sealed class UIDrawerData(Node node)
{
    private readonly UIEffectPlayer? _effectPlayer = node.Get<UIEffectPlayer>();
    private readonly List<Sprite> _digits = [];
    private Life _life = Life.Gone;
    private string _numberStartName = "";
    /// <summary>
    /// NaN equals nothing, so the first ShowNumber always gets past the comparison.
    /// </summary>
    private float _curNumber = float.NaN;
    private bool _didDrawLastFrame;

    private enum Life
    {
        Shown,
        Leaving,
        Gone,
    }

    public Node Node => node;

    public Widget Widget { get; } = node.GetBelow<Widget>()!;

    public void Show()
    {
        if (_effectPlayer is not null)
        {
            _effectPlayer.CreateEffect();
            _effectPlayer.ShowEffect(null);
            _life = Life.Shown;
        }
    }

    public void Draw(Vector3 place, Node? parent)
    {
        // A null parent leaves the node where it hangs.
        if (parent is not null && parent != node.Parent)
        {
            node.SetParent(parent);
        }

        node.Position = place;
        _didDrawLastFrame = true;
    }

    /// <summary>Once a frame; false when nothing is left of it to see.</summary>
    public bool Update()
    {
        bool drawn = _didDrawLastFrame;
        _didDrawLastFrame = false;
        if (_effectPlayer is null || node.Destroyed)
        {
            return drawn;
        }

        if (_life == Life.Leaving && !_effectPlayer.IsPlaying())
        {
            _life = Life.Gone;
        }
        else if (_life == Life.Shown && !drawn)
        {
            _effectPlayer.HideEffect(null);
            _life = Life.Leaving;
        }

        return drawn || _life != Life.Gone;
    }

    /// <summary>Makes a row of copies of its first child.</summary>
    public void MakeDigits(string imageNameStart, int interval, int count)
    {
        _numberStartName = imageNameStart;
        Node first = node.Children[0];
        // Hidden before it is copied, because ShowNumber only switches digits on.
        first.Active = false;
        for (int i = 0; i < count; i++)
        {
            Node digit = i == 0 ? first : first.Copy();
            digit.Position = new Vector3(i * interval, 0, 0);
            _digits.Add(digit.Get<Sprite>()!);
        }
    }

    /// <summary>A leading zero is left out, unless a digit has stood there before.</summary>
    public void ShowNumber(float number, int wholePlaces, int depth)
    {
        if (number == _curNumber)
        {
            return;
        }

        _curNumber = number;
        bool begun = false;
        for (int i = 0; i < _digits.Count; i++)
        {
            // The point takes index wholePlaces, so later places shift by one. With 3 whole places
            // and 6 sprites, 42.5 gives powers 2, 1, 0, the point, -1, -2, and so 0, 4, 2, point,
            // 5, 0, with the first 0 hidden.
            int power = i < wholePlaces ? wholePlaces - 1 - i : wholePlaces - i;
            int digit = (int)(Math.Abs((decimal)number) / (decimal)Math.Pow(10, power) % 10);
            // From the units on everything shows, so zero still reads as 0.
            begun |= digit != 0 || i >= wholePlaces - 1;
            _digits[i].Picture = i == wholePlaces ? $"{_numberStartName}Point" : $"{_numberStartName}{digit}";
            _digits[i].Depth = depth;
            _digits[i].Node.Active |= begun;
        }
    }
}
