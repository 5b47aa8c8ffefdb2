namespace Engine.Templates;

/// <summary>Fields that belong together: those of a component, or of one item in a list of records.</summary>
public sealed class TemplateBlock(string name, int line)
{
    /// <summary>The component's class, or the list that the item joins.</summary>
    public string Name => name;

    public int Line => line;

    public List<TemplateField> Fields { get; } = [];

    public List<TemplateBlock> Items { get; } = [];
}
