namespace Engine.Templates;

/// <summary>What is wrong in a template, and where.</summary>
public sealed class TemplateException(string file, int line, string problem)
    : Exception($"{file}:{line}: {problem}")
{
    public string File => file;

    public int Line => line;
}
