using Engine.Scenes;

namespace Engine.Touch;

/// <summary>
/// On an object that stands for one thing after another, such as a row of a list: what it stands for now. A second
/// press that was meant for one of them doesn't reach the next.
/// </summary>
public sealed class TouchSubject : Component
{
    [field: NotCopied]
    internal object? Value { get; private set; }

    public static void Set(Node node, object value) => node.GetOrAdd<TouchSubject>().Value = value;
}
