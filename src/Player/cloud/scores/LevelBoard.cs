/*
 * Shows and updates the board of one stage and tag. Get answers from the copy in memory, then from
 * the save, and runs Fetch only when there is neither. Upload first notes the result in the save,
 * then queries the board, lets Enter find the player's place, saves that entry and drops the note.
 * Fetches and uploads share one queue, and both renew the copy through Keep.
 */
using System.Text.Json;
using Game.Config;

namespace Game.Cloud;

/// <summary>
/// The twenty best results of one stage. What is shown is a copy, kept in memory and in the save; an upload
/// never trusts it, but works on the board as the cloud has it now.
/// </summary>
internal sealed class LevelBoard(int level, string tag)
{
    /// <summary>
    /// Both the query's limit and the board size for BoardPlaces.Take; with a smaller limit, a full
    /// board would seem to have room.
    /// </summary>
    private const int Places = 20;

    private readonly Saved<string> _saved = new($"LevelScore_{level}_{tag}", "");

    /// <summary>A result that the board hasn't got yet, by what it ranks by: the game may be left before, or have no login.</summary>
    private readonly Saved<int> _unsent = new($"UnsentScore_{level}_{tag}", 0);

    private readonly InTurn _jobs = new();
    private List<CloudLevelData>? _copy;

    public bool HasUnsent => _unsent.Exists;

    private static CloudGameUser Me => CloudGameUser.Current;

    public void Get(Action<List<CloudLevelData>>? onSuccess, Action? onError)
    {
        if (_copy is null && !_saved.Exists)
        {
            _jobs.Run(Fetch, () => onSuccess?.Invoke(_copy!), onError);
        }
        else if ((_copy ??= ForeignValues.ListIn<CloudLevelData>(_saved.Value)?.FindAll(static entry => entry.IsPossible)) is { } copy)
        {
            onSuccess?.Invoke(copy);
        }
        else
        {
            _saved.Delete();
            onError?.Invoke();
        }
    }

    public void Upload(int points, int stars, Action? onSuccess, Action? onError)
    {
        int score = CloudStore.RankingValue(stars, points);
        if (points <= CloudLevelData.MostPoints)
        {
            // Noted before the login is checked, so a result without an account waits for a later
            // upload. The better of two is kept.
            _unsent.Value = Math.Max(_unsent.Value, score);
        }

        if (points > CloudLevelData.MostPoints || Me.NumberId == 0)
        {
            onError?.Invoke();
            return;
        }

        // NoteSent must run before onSuccess: UploadUnsentScores, when passed there, looks for the
        // next board with a note and would pick this one again.
        OnceSaved.Do(_ => _jobs.Run(end => Query(bestFirst: true, end, entries => Enter(entries, score, stars, end)), NoteSent + onSuccess, onError));

        void NoteSent()
        {
            // A better result may have been noted while this one was on its way; its note stays.
            if (_unsent.Value <= score)
            {
                _unsent.Delete();
            }
        }
    }

    /// <summary>
    /// Undoes RankingValue for points below ChallengeLevelScore: 3 stars and 500 points come back
    /// as quotient 3 and remainder 500.
    /// </summary>
    public void UploadUnsent(Action onSuccess) =>
        Upload(_unsent.Value % CloudStore.ChallengeLevelScore, _unsent.Value / CloudStore.ChallengeLevelScore, onSuccess, null);

    public void ForgetUnsent() => _unsent.Delete();

    private static CloudBucket OpenBucket() => new("NewGameLevel");

    private static void SignAsMine(CloudLevelData entry)
    {
        entry.UserId = Me.UserId ?? "";
        entry.NumberId = Me.NumberId;
        entry.DisplayName = Me.DisplayName;
        entry.Head = Me.HeadUrl;
    }

    private void Fetch(Action<bool> end) => Query(bestFirst: false, end, entries =>
    {
        foreach (CloudLevelData mine in entries.Where(entry => entry.UserId == Me.UserId && (entry.DisplayName != Me.DisplayName || entry.Head != Me.HeadUrl)))
        {
            SignAsMine(mine);
            mine.Save(_ => { });
        }

        Keep(entries);
        end(true);
    });

    private CloudLevelData NewEntry() => new(OpenBucket().CreateNewObj()) { Level = level, Tag = tag };

    private void Enter(List<CloudLevelData> entries, int score, int stars, Action<bool> end)
    {
        if (BoardPlaces.Take(entries, Places, score, NewEntry) is not { } entry)
        {
            // The board is full and its last entry is at least as good, say 500 against 500. That
            // counts as success, so the note can go.
            Keep(entries);
            end(true);
            return;
        }

        if (entry.Score < score)
        {
            entry.Score = score;
            entry.Star = stars;
        }

        SignAsMine(entry);
        entry.Save(saved =>
        {
            if (saved)
            {
                // The entries were changed in place, so they become the copy only once the cloud
                // has taken the change.
                Keep(entries);
            }

            end(saved);
        });
    }

    private void Query(bool bestFirst, Action<bool> end, Action<List<CloudLevelData>> onFound)
    {
        var query = new CloudQuery(CloudClause.And(CloudClause.Equals("Level", level), CloudClause.Equals("Tag", tag))) { Limit = Places };
        if (bestFirst)
        {
            query.SortByDesc("Score");
        }

        // Sorted again here, because CloudLevelData sets an impossible score to 0: such an entry
        // must come last, where Take gives its place away.
        OpenBucket().Query(query, found => onFound([.. found.Select(one => new CloudLevelData(one)).OrderByDescending(entry => entry.Score)]), () => end(false));
    }

    private void Keep(List<CloudLevelData> entries)
    {
        _copy = [.. entries.Where(static entry => entry.IsPossible).OrderByDescending(entry => entry.Score)];
        _saved.Value = JsonSerializer.Serialize(_copy, CloudJson.Options);
    }
}
