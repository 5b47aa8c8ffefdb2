/*
 * Checks the head, name, medal and scrolling list of the rank strip with entries made up by the
 * tests. ShowStrip opens the strip first; the tests then feed Strip or Strip.Own directly and look
 * at the resulting nodes. Heads can load from the cloud, so their tests wait for answers before
 * they look.
 */
using System.Numerics;
using Engine.Device;
using Engine.Pictures;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Social;

namespace Game.Tests.Profiles;

/// <summary>The parts that all lists of players share, seen in the strip of ranks.</summary>
public sealed class PlayerWidgetTests : ProfileGame
{
    private const string Photo = "https://files.cloud.invalid/face.gif";

    private static readonly byte[] Gif = Convert.FromBase64String("R0lGODlhAQABAIAAAP///wAAACwAAAAAAQABAAACAkQBADs=");

    private static UIRankBottom Window => Windows.Get<UIRankBottom>();

    private static RankStrip Strip => Window.UIObject.GetBelow<RankStrip>()!;

    [Fact]
    public void AHeadShowsWhatItWasLastGivenOrTheFirstAndHoldsNoPictureOutOfSight()
    {
        PutCloudFile("Files/words.png", "no picture");
        File.WriteAllBytes(Path.Combine(CloudFolder, "Files/face.gif"), Gif);
        ShowStrip();
        SocialHeadTexture head = Strip.Own.Head;
        // An empty text shows the viewer's own head, which is why "" expects Head3 below.
        LocalUser.Current.LocalHead = "3";
        (string Head, string Look)[] cases =
        [
            ("", "Head3"), ("6", "Head6"), ("Head2", "Head2"), ("0", "Head1"), ("7", "Head1"), ("Fox", "Head1"), ("file:///etc/passwd", "Head1"),
            ("https://files.cloud.invalid/words.png", "Head1"), ("http://example.com/a.png", "Head1"), (Photo, "photo"),
        ];
        // Numbers outside 1 to 6, unknown words, local files, other hosts and files that hold no
        // picture fall back to Head1. The photo must stay last, because the steps after the loop
        // need it loaded.
        foreach ((string text, string look) in cases)
        {
            head.TryDisplayHead(text);
            PlayUntilAnswered();
            Assert.Equal((text, look), (text, Look()));
        }

        Picture first = head.Head.Loose!;
        // Hiding the head lets go of the picture, and showing it brings back the same object at
        // once, with no frame played in between. A hundred rounds would reveal a hold that is not
        // given back evenly.
        for (int i = 0; i < 100; i++)
        {
            head.Node.Active = false;
            Assert.Null(head.Head.Loose);
            head.Node.Active = true;
            Assert.Same(first, head.Head.Loose);
        }

        // The second request starts while the first is still waiting. Whatever comes of the first
        // must not replace the photo.
        head.TryDisplayHead("https://files.cloud.invalid/words.png");
        Assert.Equal("waiting", Look());
        head.TryDisplayHead(Photo);
        PlayUntilAnswered();
        Assert.Equal("photo", Look());
        Assert.Empty(Faults);

        // Single also demands that exactly one child is visible, so a photo above a waiting sign
        // would fail.
        string Look() => Assert.Single(head.Node.Children, look => look.Active).Name switch
        {
            "Photo" => "photo",
            "Waiting" => "waiting",
            _ => head.BeforeLoadingImg.Picture,
        };
    }

    [Fact]
    public void APlayerWithoutAHeadDoesNotWearTheViewers()
    {
        ShowStrip();
        // TryDisplayHead would show the viewer's Head3 for an empty text. A row about somebody
        // else must show Head1 instead.
        LocalUser.Current.LocalHead = "3";
        Strip.Own.Show(new RankEntry(1, "somebody", "Bob", "", 100));
        Assert.Equal("Head1", Strip.Own.Head.BeforeLoadingImg.Picture);
    }

    /// <summary>
    /// Being first is not enough: with a score of 0 the only player gets the plain disc.
    /// </summary>
    [Theory]
    [InlineData(0, "RankDisc")]
    [InlineData(100, "no1")]
    public void TheOnlyOneOnAStageEarnsTheMedalWithAScore(int score, string badge)
    {
        ShowStrip();
        Strip.Show(new RankEntry(1, "", "Ann", "", score), [], "RankNoFriends");
        Assert.Equal(badge, Strip.Own.Rank.Medal.Picture);
    }

    [Fact]
    public void WhateverAPlayerIsCalledStaysOneReadableLine()
    {
        ShowStrip();
        Label name = Strip.Own.PlayerName;
        // Covers great width, several kinds of line break, 300 marks stacked on one letter, many
        // words, and control characters.
        foreach (string text in (string[])[new('W', 500), "a\nb\r\nc\u2028d\te", "ก" + new string('\u0E49', 300), string.Concat(Enumerable.Repeat("さくら ", 30)), "\u202E\0x"])
        {
            name.Text = text;
            Assert.Empty(TextCheck.FaultsBelow(Window.UIObject));
        }

        // Brackets and braces become parentheses so that they can't act as markup or placeholders.
        // Long text is cut to 15 characters and an ellipsis, 16 in all.
        Assert.Equal("(ff0000)(0) a b", PlayerText.Plain(" [ff0000]{0} a\nb"));
        Assert.Equal(new string('W', 15) + "…", PlayerText.Plain(new string('W', 200)));
    }

    [Fact]
    public void AListScrollsOverFiftyRowsWithAFewObjectsAndNoGarbage()
    {
        ShowStrip();
        // The last of the 51 entries is the player's own and goes apart, which leaves 50 for the
        // list.
        RankEntry[] board = SamplePlayers.Board(51, own: 51);
        Strip.Show(board[^1], board[..^1], "");
        ScrollView view = Strip.Others.Node.Get<ScrollView>()!;
        Spin(-1);
        Assert.Contains(Strip.Others.Node.Children, row => row.Get<RankRow>()!.Entry!.Rank == 50);
        // Rows are reused: only those near the visible part exist, however long the list is.
        Assert.InRange(Strip.Others.Node.Children.Count, 3, 7);
        Spin(1);
        Assert.Equal(0, view.Offset.X, 0.5f);

        Assert.Equal(0, Garbage.Of(() =>
        {
            for (int step = 0; step < 100; step++)
            {
                view.Offset = new Vector2(step * 70, 0);
                Strip.Others.Refresh();
            }
        }));

        void Spin(int way)
        {
            // Aims at the first row whose head can be touched, since rows may lie outside the
            // view. The point is in units and the event wants pixels, hence the factor.
            Vector2 point = Scene.Touches.ReachOf(Strip.Others.Node.Children.First(row => Scene.Touches.ReachOf(row.Find("SocialHead")!).Possible).Find("SocialHead")!).Point;
            Hand.Add(new InputEvent(InputKind.Wheel) { Position = point * Scene.Services.Screen.PixelsPerUnit, Wheel = way * 120 });
            Play(4);
        }
    }

    private void ShowStrip()
    {
        OnMap("Ann");
        Window.ShowWindow();
        PlayUntil("UIRankBottom");
    }
}
