using System.Collections.Concurrent;
using Backend;
using Foundation;

namespace Game.Cloud;

/// <summary>The backend and the one thread on which it works, a request after the other.</summary>
internal sealed class BackendThread : IDisposable
{
    /// <summary>Another program may hold the backend's file, and each request would wait for it.</summary>
    private static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(2);

    private readonly BlockingCollection<Action> _jobs = [];
    private readonly HeldClock _clock = new();
    private readonly LocalBackend _backend;
    private readonly Thread _thread;

    /// <summary>A run by a scripted clock has to come out the same on a busy machine.</summary>
    private readonly bool _patient = GameClock.Current is ScriptedClock;

    /// <param name="open">Makes the backend with the clock that it is to go by.</param>
    public BackendThread(Func<Clock, LocalBackend> open)
    {
        _clock.Show(GameClock.Current.Utc, GameClock.Current.Local);
        _backend = open(_clock);
        _thread = new Thread(Work) { IsBackground = true, Name = "cloud" };
        _thread.Start();
    }

    public BackendSettings Settings => _backend.Settings;

    /// <summary>For the backend it is the time of this call, however late the thread gets to it.</summary>
    public Task<CloudResponse> Ask(Func<LocalBackend, CloudResponse> question)
    {
        DateTime utc = GameClock.Current.Utc;
        DateTime local = GameClock.Current.Local;
        var answer = new TaskCompletionSource<CloudResponse>();
        _jobs.Add(() =>
        {
            _clock.Show(utc, local);
            if (!Guard.Run("the backend", () => answer.SetResult(question(_backend))))
            {
                answer.SetResult(CloudTransport.Failure(500, "The backend has failed"));
            }
        });
        return answer.Task;
    }

    /// <summary>What has been sent still arrives, unless that takes too long: then the thread ends with the program.</summary>
    public void Dispose()
    {
        _jobs.CompleteAdding();
        if (_thread.Join(_patient ? Timeout.InfiniteTimeSpan : LongestFarewell))
        {
            _backend.Dispose();
            _jobs.Dispose();
        }
    }

    private void Work()
    {
        foreach (Action job in _jobs.GetConsumingEnumerable())
        {
            job();
        }
    }

    private sealed class HeldClock : Clock
    {
        private DateTime _utc, _local;

        public override double RealTime => 0;

        protected override DateTime UtcBase => _utc;

        protected override DateTime LocalBase => _local;

        public void Show(DateTime utc, DateTime local)
        {
            _utc = utc;
            _local = local;
        }
    }
}
