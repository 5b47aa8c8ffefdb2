using System.Collections.Immutable;

namespace Game.Board;

/// <summary>A pre-game item whose turn came, for whoever keeps the inventory and shows the start.</summary>
/// <param name="Cells">Where it has put specials; the bomb item's bomb comes before its cross bomb.</param>
public sealed record PreGameUse(PreGameSource Source, PreGameItem Item, PreGameResult Result, ImmutableArray<Position> Cells);
