namespace Game.Config;

/// <summary>A gate on the level map, behind a stage.</summary>
/// <param name="MapIndex">Its map area, from 0.</param>
/// <param name="UnLockUser">Friends or videos that open it.</param>
/// <param name="UnLockStar">Stars that open it.</param>
public sealed record BlockerData(int MapIndex, int Stage, int UnLockUser, int UnLockStar);
