namespace Engine.Templates;

/// <summary>What a name in a template's field leads to.</summary>
public enum ContentKind
{
    Picture,
    Text,
    Curve,
    Sound,
    Template,
}
