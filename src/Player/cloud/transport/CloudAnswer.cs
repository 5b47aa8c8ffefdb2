namespace Game.Cloud;

/// <summary>What a script or a test can order to become of a request.</summary>
public enum CloudAnswer
{
    /// <summary>The backend answers it.</summary>
    Ok,

    /// <summary>It doesn't reach the backend, and fails as soon as others are answered.</summary>
    Fail,

    /// <summary>It doesn't reach the backend, and nothing is heard until the time is up.</summary>
    Silent,

    /// <summary>The backend carries it out, but its answer gets lost: nothing is heard until the time is up.</summary>
    Lost,

    /// <summary>The backend answers it after some seconds. What was asked for later waits for that.</summary>
    Late,
}
