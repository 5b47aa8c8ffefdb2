namespace Game.Map;

/// <summary>The same on a flat button, whose name says the number: "Stage12".</summary>
public sealed class StageNumber : StageNumber3D
{
    private const string Prefix = "Stage";

    public StageNumber() => NumberXInterval = 20;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (Node.Parent!.Name is { } name && name.StartsWith(Prefix, StringComparison.Ordinal) && int.TryParse(name.AsSpan(Prefix.Length), out int number))
        {
            SetStageNumber(number);
        }
    }
}
