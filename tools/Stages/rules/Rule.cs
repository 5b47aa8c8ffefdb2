namespace Tools.Stages;

/// <summary>What is asked of the stages, by the names under which the plan can make an exception. content/stages/README.md explains them.</summary>
internal enum Rule
{
    Check,
    Band,
    Skill,
    Close,
    Steps,
    Used,
    Hunt,
    Reshuffles,
    Early,
    Idle,
    Stuck,
    Second,
    Stars,
    Alike,
    Row,
    Unmet,
    Shown,
    Lesson,
    Plan,
    Pace,
    Rare,
    Exceptions,
}
