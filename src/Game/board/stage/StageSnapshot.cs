namespace Game.Board;

/// <summary>Makes a stage of a board as it stands now, for an editor that saves it.</summary>
public static class StageSnapshot
{
    public static StageData Of(GameArea area) => throw new NotImplementedException();
}
