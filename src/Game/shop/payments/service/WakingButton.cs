using Engine.Motion;
using Engine.Touch;
using Engine.Ui;
using Foundation;

namespace Game.Shop;

/// <summary>
/// A button that no hurried finger can press. It sleeps until nobody has pressed anything for a second, long enough to
/// see what it is for. Meanwhile its colour comes back.
/// </summary>
internal sealed class WakingButton(Button button, Sprite colour, ClipPlayer motion)
{
    private const double Seconds = 1;

    private long _since;

    private Touches Touches => button.Node.Scene.Touches;

    private long Now => button.Node.Scene.Clock.Tick;

    public void Sleep()
    {
        _since = Now;
        button.SetUsable(false);
        colour.Grey = false;
        colour.Node.Active = true;
        colour.Fill = 0;
    }

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        if (button.Enabled)
        {
            return;
        }

        colour.Fill = (float)(Ticks.ToSeconds(Now - Math.Max(_since, Touches.StillSince)) / Seconds);
        if (colour.Fill == 1)
        {
            button.SetUsable(true);
            colour.Node.Active = false;
            motion.Play("Wake");
        }
    }
}
