using Engine.Scenes;
using Engine.Ui;
using Game.Config;

namespace Game.Map;

/// <summary>A line of the story as it is typed, and the hint that a tap goes on.</summary>
public sealed class Speech : Component
{
    public TypewriterEffect Typewriter { get; set; } = null!;

    public Node Hint { get; set; } = null!;

    /// <summary>What is said, as its table has it.</summary>
    public string Line { get; private set; } = "";

    public void Clear()
    {
        Line = "";
        Hint.Active = false;
        Typewriter.Play("", null);
    }

    /// <param name="line">The key of a text, or the words themselves. "{0}" stands for the bay, which is called as the game is.</param>
    public void Say(string line, Action said)
    {
        Line = line;
        Hint.Active = false;
        Typewriter.Play(Scene.Services.Texts.Has(line) ? Scene.Services.Texts.Format(line, GameEnviroment.Instance.CurSkin) : line, said);
    }
}
