namespace Backend;

/// <summary>A real player. <paramref name="Data"/> holds the game's keys; it holds neither name, password nor ids.</summary>
internal sealed record Account(long Number, string Name, byte[] PasswordHash, JsonObject Data);
