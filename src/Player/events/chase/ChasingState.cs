namespace Game.Events;

/// <summary>How far the day's chase has come. The numbers are saved.</summary>
public enum ChasingState
{
    /// <summary>Before the day's first win, and again while a lost key grows back.</summary>
    UnStart,

    /// <summary>On the way to the box.</summary>
    StartChasing,

    /// <summary>On the way to the key, against the clock.</summary>
    GetBox,

    /// <summary>The reward waits.</summary>
    GetKey,
    Finish,
    Fail,
}
