using Engine.Scenes;
using Engine.Templates;

namespace Engine.Motion;

/// <summary>Changes any number of the object by its name, like "Slider.Value", "Sprite.Fill" or "Position.X".</summary>
public sealed class TweenValue : Tween<float>, IChecked
{
    private string _field = "";

    [NotCopied]
    private Slot<float>? _slot;

    public string Field
    {
        get => _field;
        set
        {
            _field = value;
            _slot = null;
        }
    }

    public override float Value
    {
        get => Slot.Value;
        set => Slot.Value = value;
    }

    private Slot<float> Slot => _slot ??= new FieldPath(Node, _field).OpenNumber();

    /// <summary>One object may have several of these at work, each on a field of its own.</summary>
    public static TweenValue Begin(Node node, string field, float duration, float to)
    {
        TweenValue tween = Find(node, field) ?? node.Add<TweenValue>();
        tween.Field = field;
        tween.Begin(duration, to);
        return tween;
    }

    void IChecked.Check(Action<string> report)
    {
        try
        {
            _ = Slot;
        }
        catch (FormatException problem)
        {
            report(problem.Message);
        }
    }

    protected override float Mix(float way) => From + ((To - From) * way);

    private static TweenValue? Find(Node node, string field)
    {
        foreach (Component component in node.Components)
        {
            if (component is TweenValue tween && tween.Field == field)
            {
                return tween;
            }
        }

        return null;
    }
}
