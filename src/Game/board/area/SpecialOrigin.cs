namespace Game.Board;

/// <summary>What made a special, for the view.</summary>
public enum SpecialOrigin
{
    Match,
    RainbowConversion,
    RandomBox,
    Fish,
    StepReward,
    PreGameItem,
}
