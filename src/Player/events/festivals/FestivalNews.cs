namespace Game.Events;

/// <summary>A festival invites the player, or has ended and takes its invitation back.</summary>
public sealed record FestivalNews(FestivalType Festival, bool IsOver = false);
