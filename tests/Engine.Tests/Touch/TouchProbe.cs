/*
 * Notes each touch call as one word, so that a test can compare a whole gesture with a line such
 * as press let-go click.
 */
using Engine.Scenes;
using Engine.Touch;

namespace Engine.Tests.Touch;

/// <summary>Writes down what fingers do to it.</summary>
internal sealed class TouchProbe : Component, ITouchTarget
{
    [NotCopied]
    private readonly List<string> _calls = [];

    public bool Fails { get; set; }

    public bool LeadsOn { get; set; }

    public bool Closes { get; set; }

    public string Calls => string.Join(" ", _calls);

    void ITouchTarget.OnPress(bool pressed) => Add(pressed ? "press" : "let-go");

    void ITouchTarget.OnOver(bool over) => Add(over ? "on" : "off");

    void ITouchTarget.OnClick() => Add("click");

    private void Add(string call)
    {
        // Noted before the throw, so a probe that fails still shows which calls reached it.
        _calls.Add(call);
        if (Fails)
        {
            throw new InvalidOperationException("a test's own failure");
        }
    }
}
