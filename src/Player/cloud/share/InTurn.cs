using Foundation;

namespace Game.Cloud;

/// <summary>
/// Runs jobs of several requests one after another. A job that reads from the cloud and then writes would
/// otherwise write over what a second one has done in between.
/// </summary>
internal sealed class InTurn
{
    private readonly Queue<(Action<Action<bool>> Job, Action? OnSuccess, Action? OnError)> _jobs = [];

    /// <param name="job">Ends by calling what it is handed, once, with whether it has succeeded.</param>
    public void Run(Action<Action<bool>> job, Action? onSuccess, Action? onError)
    {
        _jobs.Enqueue((job, onSuccess, onError));
        if (_jobs.Count == 1)
        {
            StartFirst();
        }
    }

    private void StartFirst()
    {
        if (!Guard.Run("a job in the cloud", () => _jobs.Peek().Job(End)))
        {
            End(false);
        }
    }

    private void End(bool succeeded)
    {
        Guard.Run("the end of a job in the cloud", succeeded ? _jobs.Peek().OnSuccess : _jobs.Peek().OnError);
        _jobs.Dequeue();
        if (_jobs.Count > 0)
        {
            StartFirst();
        }
    }
}
