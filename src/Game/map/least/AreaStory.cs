namespace Game.Map;

/// <summary>The areas' stories have no window yet.</summary>
internal static class AreaStory
{
    public static void Tell(Action told) => told();
}
