namespace Game.Events;

/// <summary>A festival invites the player.</summary>
public sealed record FestivalNews(FestivalType Festival);
