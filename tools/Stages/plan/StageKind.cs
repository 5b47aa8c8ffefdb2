namespace Tools.Stages;

/// <summary>What a stage is there for, which decides its band and how strict some rules are.</summary>
internal enum StageKind
{
    Plain,
    New,
    Hard,

    /// <summary>Follows a hard one.</summary>
    Relief,
    Riddle,
    Festival,
}
