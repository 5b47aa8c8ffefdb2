using Engine.Scenes;

namespace Engine.Motion;

/// <summary>A tween between two values of one type. Setting them changes nothing until it plays.</summary>
public abstract class Tween<T> : Tween
    where T : struct
{
    public T From { get; set; }

    public T To { get; set; }

    /// <summary>What the object looks like now.</summary>
    public abstract T Value { get; set; }

    public override void StartFromPresent() => From = Value;

    protected sealed override void Apply(float way) => Value = Mix(way);

    protected abstract T Mix(float way);

    private protected static TTween Begin<TTween>(Node node, float duration, T to)
        where TTween : Tween<T>, new()
    {
        var tween = node.GetOrAdd<TTween>();
        tween.Begin(duration, to);
        return tween;
    }

    private protected void Begin(float duration, T to)
    {
        From = Value;
        To = to;
        Begin(duration);
    }
}
