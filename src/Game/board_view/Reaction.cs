namespace Game.BoardView;

/// <summary>How something answers: what flies off it, what is heard, and how it moves. Each may be empty.</summary>
internal sealed record Reaction(string Effect, string Sound = "", string Clip = "");
