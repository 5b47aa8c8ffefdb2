/*
 * Fetches, keeps and orders the comments on stages, and posts and likes them. Get answers from the
 * kept list if it is long enough, and otherwise asks for one page, which CreateStageComment merges
 * into that list. After the first page the player's own comments are fetched as well and the list
 * is sorted; later pages are added at its end. Post and Like need a login and change the same
 * lists.
 */
using Foundation;
using Game.Cloud;

namespace Game.OutOfReach;

/// <summary>The comments on stages, as far as they were fetched in this run: in pages, the most liked first.</summary>
internal sealed class StageComments
{
    public const int PageSize = 200;

    private const int ShownByLikes = 4;

    private readonly Dictionary<int, List<CloudCommentData>> _stageCommentMap = [];
    /// <summary>
    /// The last request to Get, from which the next one works out its page.
    /// </summary>
    private (int Stage, int Wanted, int Page) _paging;

    private static string MyId => CloudGameUser.Current.UserId ?? "";

    /// <summary>The player's own, then the four most liked, then the newest.</summary>
    public static List<CloudCommentData> Sorted(List<CloudCommentData> comments)
    {
        // A lookup keeps the order of its source, so the others stay sorted by likes and Take
        // finds the most liked. Of ten by others, four come by likes and the remaining six by
        // date.
        ILookup<bool, CloudCommentData> own = comments.OrderByDescending(comment => comment.Sentiment).ToLookup(comment => comment.UserId == MyId);
        return
        [
            .. own[true].OrderByDescending(comment => (comment.Sentiment, comment.CreateTime)),
            .. own[false].Take(ShownByLikes),
            .. own[false].Skip(ShownByLikes).OrderByDescending(comment => comment.CreateTime),
        ];
    }

    public List<CloudCommentData>? Known(int stage) => _stageCommentMap.GetValueOrDefault(stage);

    public void Get(int stage, int wanted, Action<List<CloudCommentData>?> callback, Action? onError)
    {
        // A change of stage starts at page 0. On the same stage, going from 200 wanted to 300
        // gives 300 / 200 = page 1, and asking for 300 again stays on that page.
        int page = stage != _paging.Stage ? 0 : wanted != _paging.Wanted ? wanted / PageSize : _paging.Page;
        _paging = (stage, wanted, page);
        // For an unknown stage the count is null, the comparison is false and the query goes out.
        if (Known(stage)?.Count >= wanted)
        {
            Deliver();
            return;
        }

        // Comments with likes below 0 are left out here, but the query for the player's own has no
        // such bound.
        var query = new CloudQuery(CloudClause.And(OnStage(stage), CloudClause.GreaterThanOrEqual("Sentiment", 0)))
        {
            Limit = PageSize,
            NextPaginationKey = $"{PageSize}/{page * PageSize}",
        };
        query.SortByDesc("Sentiment");
        OpenBucket().Query(query, OnPage, onError);

        void OnPage(List<CloudObject> found)
        {
            // An empty page gives null even when other comments on the stage are known.
            if (found.Count == 0)
            {
                callback(null);
            }
            else
            {
                CreateStageComment(found, stage, page == 0 ? () => AddOwnAndSort(stage, Deliver) : Deliver);
            }
        }

        // Hands out a new list, so the caller can reorder it without disturbing the kept one; the
        // comments in it are shared.
        void Deliver() => callback([.. ListOf(stage).Take(wanted)]);
    }

    public void Post(string content, int stage, Action<List<CloudCommentData>> onSuccess, Action? onError)
    {
        if (!CloudStore.IsLoggedIn)
        {
            onError?.Invoke();
            return;
        }

        CloudObject draft = CloudCommentData.Draft(OpenBucket(), content);
        draft["Level"] = stage;
        draft.Save((saved, state) =>
        {
            if (!state.ResponseSuccess)
            {
                onError?.Invoke();
                return;
            }

            // CloudCommentData copies the owner on construction, so it must be set before; by it
            // Sorted knows the player's own.
            saved.Owner = MyId;
            ListOf(stage).Insert(0, new CloudCommentData(saved));
            // This is the kept list itself and not a copy, so changes made to it stay.
            onSuccess(ListOf(stage));
        });
    }

    public void Like(int stage, string id)
    {
        if (CloudStore.IsLoggedIn && Known(stage)?.Find(comment => comment.Id == id) is { } liked)
        {
            // The like counts on the kept comment at once, before the server has answered.
            liked.Sentiment++;
            liked.Save();
        }
    }

    private static CloudBucket OpenBucket() => new("StageComment");

    private static CloudClause OnStage(int stage) => CloudClause.Equals("Level", stage);

    /// <summary>
    /// Enters an empty list for a stage on first use, after which Known no longer returns null for
    /// it.
    /// </summary>
    private List<CloudCommentData> ListOf(int stage) => Known(stage) ?? (_stageCommentMap[stage] = []);

    /// <summary>The player's own may lie on any page. If they can't be had, the others do.</summary>
    private void AddOwnAndSort(int stage, Action then) =>
        OpenBucket().Query(new CloudQuery(CloudClause.And(OnStage(stage), CloudClause.Equals("_owner", MyId))), (own, _) => CreateStageComment(own, stage, () =>
        {
            ListOf(stage).ReplaceWith(Sorted(ListOf(stage)));
            then();
        }));

    /// <summary>They are read beside the main thread, but only that touches the lists.</summary>
    private void CreateStageComment(List<CloudObject> found, int stage, Action then)
    {
        List<CloudCommentData> read = [];
        Only<Workers>.Needed.RunAsync(
            () => read.AddRange(found.Select(one => new CloudCommentData(one))),
            () =>
            {
                // UnionBy keeps the first of two with the same Id, so a comment already in the
                // list stays, with its likes as they are here, and one that arrives both on a page
                // and among the player's own appears once.
                ListOf(stage).ReplaceWith(ListOf(stage).UnionBy(read, comment => comment.Id));
                then();
            });
    }
}
