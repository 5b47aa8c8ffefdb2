namespace Game.App;

/// <summary>All that belongs to one game and not to the program, which can play one after the other.</summary>
public static class Everything
{
    /// <summary>The game has ended, and the next finds nothing of it.</summary>
    public static void Forget()
    {
        Features.ForEach(static feature => feature.Forget());
        WindowHelper.Forget();
        PlayerManagers.Forget();
    }
}
