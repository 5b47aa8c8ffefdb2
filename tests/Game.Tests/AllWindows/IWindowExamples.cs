namespace Game.Tests.AllWindows;

/// <summary>
/// A feature's examples for the tests of all windows, which find every such class by themselves. Only a window that
/// has to be handed something, or has several faces, needs any; they take the place of its plain opening.
/// </summary>
public interface IWindowExamples
{
    /// <summary>Asked before there is a game: only <see cref="WindowExample.Show"/> may touch it.</summary>
    IEnumerable<WindowExample> Examples { get; }
}
