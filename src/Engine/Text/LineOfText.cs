namespace Engine.Text;

/// <summary>Letters that stand beside each other, without the blanks at their end. The width is that before any shrinking.</summary>
internal readonly record struct LineOfText(int First, int End, float Width);
