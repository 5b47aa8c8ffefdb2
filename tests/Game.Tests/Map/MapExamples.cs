using Game.Map;
using Game.Tests.AllWindows;

namespace Game.Tests.Map;

/// <summary>The sign at the map's end, with the name of an area on it.</summary>
public sealed class MapExamples : IWindowExamples
{
    public IEnumerable<WindowExample> Examples => [WindowExample.Of<UIChangeMapProgress>("", sign => sign.ShowChangeProgress(toNextMap: true))];
}
