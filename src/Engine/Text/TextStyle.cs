namespace Engine.Text;

/// <summary>What the places of letters depend on, besides the letters themselves and their box.</summary>
internal readonly record struct TextStyle(float Size, float SpacingX, float SpacingY, LabelOverflow Overflow, bool Balanced);
