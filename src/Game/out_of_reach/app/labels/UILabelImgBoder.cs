namespace Game.OutOfReach;

/// <summary>The border of the label above it, as a label of its own.</summary>
public sealed class UILabelImgBoder : LabelCompanion
{
    protected override int Behind => 1;

    protected override string Suffix => "_boder";
}
