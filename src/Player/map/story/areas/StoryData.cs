namespace Game.Map;

/// <summary>A line of the story that opens a map area.</summary>
/// <param name="BlockStage">The area, from 1.</param>
/// <param name="Img">Who speaks.</param>
/// <param name="Content">The key of a text, or the words themselves.</param>
public sealed record StoryData(int BlockStage, string Img, string Content);
