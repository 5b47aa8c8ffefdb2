/*
 * Writes a "social" object into the dump, from which a script can tell what the friends' windows
 * show. Write puts in the day's counters and the badge first, then picks a case by the window in
 * front. Each case hands its rows, one line of text per entry, to Describe.
 */
using System.Text.Json.Nodes;
using Engine.Scenes;
using Engine.Scripts;
using Game.App;
using Game.BoardView;
using Game.Cloud;
using Game.Config;
using Game.IngameUi;

namespace Game.Social;

/// <summary>What a script can read of the friends' windows: the rows that they show, and the day's counters.</summary>
internal sealed class FriendsFeature : Feature
{
    public override void AddTo(Dump dump) => dump.Add("social", Write);

    private static JsonObject Write()
    {
        JsonObject social = [];
        if (CloudLoginManager.Instance is not null)
        {
            // These three keys are missing, not zero, while there is no CloudLoginManager.
            social["heartsTaken"] = HeartLimit.Taken.Count;
            social["heartsGiven"] = HeartLimit.Given.Count;
            social["likesLeft"] = LocalUser.Current.SentimentChance;
        }

        Node? badge = Only<HudManager>.Instance?.GetHudTransform("SocialBtn/Count");
        // A badge that is absent or hidden counts as 0, whatever number it last drew.
        social["badge"] = badge is { ActiveInTree: true } ? badge.GetBelow<NumberDrawer>()!.GetNumber() : 0;
        switch (Windows.Front)
        {
            // Must stay above the next case, which matches UISocial under any tab.
            case UISocial { SelectTabIndex: UISocial.InboxTabIndex } window:
                Describe("inbox", window.Inbox.View.Entries.Select(entry => $"{entry.Sender.Name} {entry.Type} {entry.State}"));
                break;
            case UISocial { Friends.View: var view }:
                Describe("friends", view.Entries.Select(entry => $"{entry.Rank} {entry.Card.Name} {entry.Card.Stars} {StateOf(entry, view)}"));
                social["myRank"] = view.MyRank;
                break;
            // Also goes before its general case, or the number tab would be described as
            // suggestions.
            case UIAddFriend { SelectedTab: UIAddFriend.NumberTab }:
                Describe("number", []);
                break;
            case UIAddFriend window:
                // Null means that the answer is still on its way; an empty list reads as
                // "suggestions" with rowCount 0.
                Describe(window.FriendNominations is null ? "loading" : "suggestions", window.FriendNominations?.Select(one => $"{one.DisplayName} {window.StateOf(one)}") ?? []);
                break;
            case UIFriendsRequest { View: var view }:
                Describe("ask", view.Friends.Select(friend => $"{friend.DisplayName} {(view.Chosen.Contains(friend) ? "Chosen" : "LeftOut")}"));
                break;
        }

        return social;

        // With no known window in front this is not called, and view, rowCount and rows are left
        // out.
        void Describe(string view, IEnumerable<string> rows)
        {
            JsonArray all = [.. rows.Select(row => JsonValue.Create(row))];
            social["view"] = view;
            social["rowCount"] = all.Count;
            social["rows"] = all;
        }
    }

    /// <summary>
    /// The first match wins: a friend both waiting and marked reads "Waiting". When AskAgainAt
    /// equals Now the friend is "Open" again.
    /// </summary>
    private static string StateOf(FriendEntry entry, FriendsView view) =>
        view.Waiting.Contains(entry.Friend) ? "Waiting" : view.Marked.Contains(entry.Friend) ? "Marked" : entry.AskAgainAt > view.Now ? "Asked" : "Open";
}
