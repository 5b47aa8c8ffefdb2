namespace Game.Social;

/// <summary>How far it is with what a row's button sends.</summary>
internal enum RowState
{
    Open,

    /// <summary>The cloud hasn't answered yet.</summary>
    Waiting,

    Done,
}
