namespace Game.Map;

/// <summary>A row of the table DialogEvent: which scene belongs to a moment of a stage.</summary>
/// <param name="backPic">Is never shown.</param>
public sealed record DialogEvent(int stageNum, DialogTriggerPos triggerPos, int dialogGroupNum, string backPic);
