namespace Game.OutOfReach;

/// <summary>The shadow of the label above it, as a label of its own; it lies behind the border too.</summary>
public sealed class UILabelImgShadow : LabelCompanion
{
    protected override int Behind => 2;

    protected override string Suffix => "_shadow";
}
