using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;

namespace Game.App;

/// <summary>The buttons among its children are tabs. A marker slides under the open one, which then swells and can't be pressed.</summary>
public sealed class SlidingTabs : Component
{
    [NotCopied]
    private Button[] _tabs = [];

    public TweenPosition Marker { get; set; } = null!;

    /// <summary>Counted from 0.</summary>
    public int Selected { get; private set; }

    /// <summary>The player has opened that tab.</summary>
    public Action<int>? OnSelect { get; set; }

    /// <summary>Only changes the look.</summary>
    /// <param name="atOnce">For a window that is just opening.</param>
    public void Select(int index, bool atOnce = false)
    {
        Selected = index;
        foreach ((int i, Button tab) in _tabs.Index())
        {
            tab.Enabled = i != index;
            if (atOnce)
            {
                SwellOf(tab).StopAtStart();
            }
            else
            {
                SwellOf(tab).PlayBackward();
            }
        }

        TweenScale swell = SwellOf(_tabs[index]);
        Marker.From = Marker.Node.Position;
        Marker.To = Marker.Node.Position with { X = _tabs[index].Node.Position.X };
        if (atOnce)
        {
            Marker.StopAtEnd();
            swell.StopAtEnd();
        }
        else
        {
            Marker.Finished.Set(swell.PlayForward);
            Marker.Restart();
        }
    }

    protected override void OnCreate()
    {
        _tabs = [.. Node.Children.Select(child => child.Get<Button>()).OfType<Button>()];
        foreach ((int index, Button tab) in _tabs.Index())
        {
            tab.OnClick = () =>
            {
                Select(index);
                OnSelect?.Invoke(index);
            };
        }

        Select(0, atOnce: true);
    }

    private static TweenScale SwellOf(Button tab) => tab.Node.GetBelow<TweenScale>()!;
}
