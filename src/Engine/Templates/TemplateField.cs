namespace Engine.Templates;

/// <summary>A "name=value" of a template, and the line it stands on.</summary>
public readonly record struct TemplateField(string Name, string Value, int Line);
