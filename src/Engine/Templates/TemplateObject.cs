namespace Engine.Templates;

/// <summary>An object as a template describes it.</summary>
public sealed class TemplateObject(string name, int line)
{
    public string Name => name;

    public int Line => line;

    /// <summary>The shared part that the object is made from, if any.</summary>
    public string Part { get; set; } = "";

    /// <summary>Changes an object that the surrounding part already has.</summary>
    public bool Changes { get; set; }

    public List<TemplateField> Fields { get; } = [];

    public List<TemplateBlock> Components { get; } = [];

    public List<TemplateObject> Children { get; } = [];
}
