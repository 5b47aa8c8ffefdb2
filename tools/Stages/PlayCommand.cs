namespace Tools.Stages;

/// <summary>Plays given moves and shows the board after every rest.</summary>
internal static class PlayCommand
{
    public static int Run(string[] args) => throw new NotImplementedException();
}
