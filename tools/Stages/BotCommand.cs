namespace Tools.Stages;

/// <summary>Lets the bot play many games on all cores, and shows how it fared.</summary>
internal static class BotCommand
{
    public static int Run(string[] args) => throw new NotImplementedException();
}
