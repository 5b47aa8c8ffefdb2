using Game.App;
using Game.Board;
using Game.Shop;

namespace Game.Events;

/// <summary>What a day of the <see cref="DailyActivity"/> asks for.</summary>
/// <param name="nums">The thresholds, one for each reward.</param>
public sealed record ActivityDailyData(int id, HashSet<TAppFlow> gameModes, TBlockColor color, int[] nums, List<GameRewards> rewards);
