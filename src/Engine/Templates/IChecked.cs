namespace Engine.Templates;

/// <summary>
/// A component with fields that lead somewhere only when it is used, like the objects that a clip moves. The
/// check of the templates asks it beforehand.
/// </summary>
public interface IChecked
{
    /// <summary>Reports each field that leads nowhere.</summary>
    void Check(Action<string> report);
}
