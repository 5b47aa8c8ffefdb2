/*
 * Turns script lines into mouse, wheel, text and key events on an input queue. The constructor
 * registers a handler for each command; a handler is an iterator that queues events and yields
 * between them, so that they can be taken in before the next ones. Points come in screen units and
 * are scaled to pixels on their way to the queue. Click alone looks at the scene, to find the
 * button and to learn whether the tap missed.
 */
using System.Collections;
using System.Numerics;
using System.Text;
using Engine.Device;
using Engine.Scenes;
using Engine.Touch;
using Foundation;

namespace Engine.Scripts;

/// <summary>
/// A script's hand: tap, drag, wheel, click, type and key. It moves the mouse and presses keys as a person
/// would, and nothing else, so a script finds what a person would run into.
/// </summary>
public sealed class InputCommands
{
    private const double PressSeconds = 0.06;
    private const double DragSeconds = 0.3;
    private const double PatienceSeconds = 5;

    private readonly Scene _scene;
    private readonly InputQueue _hand;

    public InputCommands(Script script, Scene scene, InputQueue hand)
    {
        _scene = scene;
        _hand = hand;
        script.Add("tap", line => Tap(Point(line, 1)));
        // Words 1 to 4 are the two points, word 5 the optional seconds: "drag 10 20 30 40 0.5"
        // takes half a second.
        script.Add("drag", line => Drag(Point(line, 1), Point(line, 3), line.Words.Length > 5 ? Script.Seconds(line.Words[5]) : DragSeconds));
        script.Add("wheel", line => Wheel(Point(line, 1), (float)Script.Number(line.Word(3))));
        script.Add("click", line => Click(line.Rest));
        script.Add("type", line => Type(line.Rest));
        script.Add("key", line => Press(line.Word(1)));
    }

    public IEnumerator Tap(Vector2 point) => Drag(point, point, PressSeconds);

    public IEnumerator Drag(Vector2 from, Vector2 to, double seconds)
    {
        Send(InputKind.Move, from);
        Send(InputKind.Press, from);
        // At least one step, so even at zero seconds a yield parts press and release. With 4 steps
        // the moves reach 1/4, 2/4, 3/4 and 4/4 of the way, the last one exactly where the release
        // follows.
        int steps = Math.Max(1, Ticks.FromSeconds(seconds));
        for (int step = 1; step <= steps; step++)
        {
            yield return null;
            Send(InputKind.Move, Vector2.Lerp(from, to, step / (float)steps));
        }

        Send(InputKind.Release, to);
        // Leaves time for the release to be handled before Click reads LastMissed.
        yield return null;
    }

    private static Vector2 Point(ScriptLine line, int word) =>
        new((float)Script.Number(line.Word(word)), (float)Script.Number(line.Word(word + 1)));

    private IEnumerator Wheel(Vector2 point, float notches)
    {
        Send(InputKind.Move, point);
        _hand.Add(new InputEvent(InputKind.Wheel) { Position = point * _scene.Services.Screen.PixelsPerUnit, Wheel = notches });
        yield return null;
    }

    /// <summary>A button that slips from under the finger is pressed again, as a person would.</summary>
    private IEnumerator Click(string wanted)
    {
        var button = new ButtonFinder(_scene, wanted);
        // Counts rounds, not time: waiting costs one yield, a tap several, so a button that keeps
        // slipping away is tried for longer than the patience says.
        for (int left = Ticks.FromSeconds(PatienceSeconds); ; left--)
        {
            Reach reach = button.Reach();
            if (left == 0)
            {
                throw new ScriptException(reach.Possible ? $"'{wanted}' doesn't keep still" : reach.Obstacle);
            }

            if (!reach.Possible)
            {
                yield return null;
                continue;
            }

            // Passes on each pause of the tap, so the check below runs only after its last one.
            for (IEnumerator tap = Tap(reach.Point); tap.MoveNext();)
            {
                yield return null;
            }

            if (!_scene.Touches.LastMissed)
            {
                yield break;
            }
        }
    }

    private IEnumerator Type(string text)
    {
        // By runes, so a character of two UTF-16 units goes out as one event.
        foreach (Rune letter in text.EnumerateRunes())
        {
            _hand.Add(new InputEvent(InputKind.Text) { Text = letter });
            yield return null;
        }
    }

    private IEnumerator Press(string name)
    {
        // The parser accepts "None" as a name, so it is refused separately.
        if (!Enum.TryParse(name, ignoreCase: true, out Key key) || key == Key.None)
        {
            throw new ScriptException($"there is no key '{name}'");
        }

        _hand.Add(new InputEvent(InputKind.KeyDown) { Key = key });
        yield return null;
        _hand.Add(new InputEvent(InputKind.KeyUp) { Key = key });
        yield return null;
    }

    private void Send(InputKind kind, Vector2 point) =>
        _hand.Add(new InputEvent(kind) { Position = point * _scene.Services.Screen.PixelsPerUnit });
}
