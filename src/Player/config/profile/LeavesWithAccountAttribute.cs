namespace Game.Config;

/// <summary>Is taken out of the save when the player leaves their account, before another's comes in. For a property whose name is its key.</summary>
[AttributeUsage(AttributeTargets.Property)]
internal sealed class LeavesWithAccountAttribute : Attribute;
