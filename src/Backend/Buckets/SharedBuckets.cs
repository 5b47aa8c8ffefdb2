/*
 * Maps a bucket's name to the class that holds its rights and contents, and says which buckets are
 * emptied along with a player's account. Open makes a new object for the given caller at each
 * call. AccountDesk asks GoesWithItsOwner before it deletes a player's objects.
 */
namespace Backend;

/// <summary>The buckets of the whole application: which name is of which kind.</summary>
internal static class SharedBuckets
{
    private const string Payments = "Payments", PhoneCredit = "PhoneFareRewardBucket", CommentCounts = "StageCommentCount";

    public static Bucket Open(string name, World world, Caller caller)
    {
        // The order matters: exact names come first, then the prefix, then the refusal of names
        // with the separator. Personal buckets are stored under names such as "/x", which the last
        // arm would otherwise open as a plain bucket that everybody reads. Other unknown names do
        // get a plain one.
        return name switch
        {
            ShareData.Name => new ShareData(world, caller),
            StageBoards.Name => new StageBoards(world, caller),
            WeekBoard.Name => new WeekBoard(world, caller),
            ChallengeResults.Name => new ChallengeResults(world, caller),
            "GameChallengeRooms" => Served(() => new ChallengeResults(world, caller).DescribeRooms().Select(room => new OperatorObject(room))),
            "GameInfoBucket" => Served(() => [world.Operators.GameInformation]),
            "NewGameVersionConfigs" => Served(() => world.Operators.Packages),
            "NewGiftBags" => Served(() => world.Operators.Offers(world.Facts)),
            "FileServerBucket" => Served(() => []),
            Payments or PhoneCredit => new ConfidentialBucket(name, world, caller),
            "StageComment" or CommentCounts or "ChallengeComment" => new OpenBucket(name, world, caller),
            _ when name.StartsWith("GameFriendNomination", StringComparison.Ordinal) => new OpenBucket(name, world, caller),
            _ when name.Contains(PersonalBucket.Separator) => throw Refusal.NotFound(),
            _ => new Bucket(name, world, caller),
        };

        // Takes a function, not a list, so that the objects are worked out when the bucket is
        // read, not when it is opened.
        Bucket Served(Func<IEnumerable<OperatorObject>> objects) => new OperatorBucket(name, world, caller, objects);
    }

    /// <summary>Not where others have written over what a player made, nor what the operators need for their books.</summary>
    public static bool GoesWithItsOwner(string name) => name is not (StageBoards.Name or WeekBoard.Name or CommentCounts or Payments or PhoneCredit);
}
