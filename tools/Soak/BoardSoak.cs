namespace Tools.Soak;

/// <summary>Bot games over made-up stages: none may hang, leave a line lying, miscount, or differ from its twin.</summary>
internal static class BoardSoak
{
    public static int Run(string[] args) => throw new NotImplementedException();
}
