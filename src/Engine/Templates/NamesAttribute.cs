namespace Engine.Templates;

/// <summary>Marks a text property whose value is the name of something in the content, so that the check can look it up.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class NamesAttribute(ContentKind kind) : Attribute
{
    public ContentKind Kind => kind;
}
