using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Foundation;

namespace Engine.Tests.Motion;

public sealed class ClipTests
{
    private readonly TestScene _test = new();
    private readonly Node _owner;
    private readonly Node _icon;
    private readonly Sprite _sprite;
    private readonly ClipPlayer _player;

    public ClipTests()
    {
        _owner = _test.Root.AddChild("Owner");
        _icon = _owner.AddChild("Panel").AddChild("Icon");
        _sprite = _icon.Add<Sprite>();
        _player = _owner.Add<ClipPlayer>();
        _player.AddClip(Clip("Rise", PlayStyle.Once, ("Panel/Icon", "Position.Y", "0,0 0.2,10")));
        _player.AddClip(Clip("Fall", PlayStyle.Once, ("Panel/Icon", "Position.Y", "0,10 0.2,0")));
        _player.AddClip(Clip("Swing", PlayStyle.PingPong, ("Panel/Icon", "Position.Y", "0,0 0.2,10")));
        _player.AddClip(Clip("Round", PlayStyle.Loop, ("Panel/Icon", "Position.Y", "0,0 0.2,10")));
    }

    private float Y => _icon.Position.Y;

    [Fact]
    public void ChangesAnyKindOfValueBelowItsOwner()
    {
        _player.AddClip(Clip(
            "All",
            PlayStyle.Once,
            ("", "Scale", "0,1 0.2,3"),
            ("Icon", "Sprite.Picture", "0,Star 0.1,Heart"),
            ("Icon", "Widget.Color", "0,#000000 0.2,#c8c8c8"),
            ("Icon", "Sprite.Depth", "0,1 0.2,5"),
            ("Panel", "Active", "0,true 0.2,false")));

        _player.Play("All");
        Assert.Equal("Star", _sprite.Picture);
        _test.Tick(5);
        Assert.Equal((2f, "Heart", new Rgba(100, 100, 100), 3), (MathF.Round(_owner.Scale.Y, 4), _sprite.Picture, _sprite.Color, _sprite.Depth));
        _test.Tick(5);
        Assert.Equal((3f, false, false), (_owner.Scale.X, _icon.ActiveInTree, _player.IsPlaying()));
    }

    [Theory]
    [InlineData("Rise", 5, 5, true)]
    [InlineData("Rise", 10, 10, false)]
    [InlineData("Round", 12, 2, true)]
    [InlineData("Swing", 12, 8, true)]
    [InlineData("Swing", 23, 3, true)]
    public void PlaysInItsStyle(string clip, int ticks, float y, bool plays)
    {
        _player.Play(clip);
        _test.Tick(ticks);
        Assert.Equal((y, plays), (MathF.Round(Y, 3), _player.IsPlaying(clip)));
    }

    [Theory]
    [InlineData(3)]
    [InlineData(10)]
    public void WhatIsPlayedAnewWhileItPlaysDoesNotLeap(int ticksBetween)
    {
        _player.AddClip(Clip("Knock", PlayStyle.Once, ("", "Scale", "0,1 0.06,0.8,0 0.2,1.2,0 0.4,1,0")));
        float size = 1;
        for (int tick = 0; tick < 60; tick++)
        {
            if (tick < 40 && tick % ticksBetween == 0)
            {
                _player.PlayAnew("Knock");
            }

            _test.Tick();
            Assert.InRange(_owner.Scale.X, size - 0.18f, size + 0.1f);
            size = _owner.Scale.X;
        }

        Assert.Equal((1f, false), (size, _player.IsPlaying()));
    }

    [Fact]
    public void QueuesBehindWhatPlaysAndFadesOver()
    {
        var ended = new List<string>();
        _player.Play("Rise", () => ended.Add("Rise"));
        _player.PlayQueued("Round", () => ended.Add("Round"));
        _player.PlayQueued("Fall");
        _test.Tick(10);
        Assert.Equal(["Rise"], ended);
        Assert.Equal((10f, true), (Y, _player.IsPlaying("Round")));

        _test.Tick(1);
        Assert.InRange(Y, 7, 9.9f);
        _test.Tick(200);
        Assert.True(_player.IsPlaying("Fall"));
        _player.Stop();
        Assert.Equal((2, false), (ended.Count, _player.IsPlaying()));
    }

    [Fact]
    public void AMissingClipHasEndedAtOnceAndIsLoggedOnce()
    {
        int ended = 0;
        List<LogEntry> log = TestLog.During(() =>
        {
            _player.Play("NoSuchClipHere", () => ended++);
            _player.PlayQueued("NoSuchClipHere", () => ended++);
        });
        Assert.Equal((2, 1, false), (ended, log.Count, _player.IsPlaying()));
    }

    [Fact]
    public void AClipInPlaceOfAnotherEndsItAndWinsOverWhatItsEndStarts()
    {
        var ended = new List<string>();
        _player.Play("Rise", () => _player.Play("Round", () => ended.Add("Round")));
        _player.PlayQueued("Swing", () => ended.Add("Swing"));
        _test.Tick(3);
        _player.Play("Fall", () => ended.Add("Fall"));
        Assert.True(_player.IsPlaying("Fall"));
        Assert.Equal(["Swing"], ended);

        _player.PlayQueued("Rise", () => ended.Add("Rise"));
        _player.Play("Fall", () => ended.Add("Fall again"));
        _test.Tick(10);
        Assert.False(_player.IsPlaying());
        Assert.Equal(["Swing", "Rise", "Round", "Fall", "Fall again"], ended);
    }

    [Fact]
    public void AnIdleClipThatIsMissingAndStartsItselfAgainDoesNotEndTheProgram()
    {
        List<LogEntry> log = TestLog.During(Idle);
        Assert.Equal(["clip missing", "the end of a clip failed"], log.Select(entry => entry.Event));

        void Idle() => _player.Play("NoSuchClipHere", Idle);
    }

    [Fact]
    public void WhatItShowsBeginsWithItsOwnTweens()
    {
        _icon.Add(new TweenScale { From = Vector3.Zero, Duration = 0.2f });
        _icon.Active = false;
        _player.AddClip(Clip("Show", PlayStyle.Once, ("Panel/Icon", "Active", "0,false 0.1,true")));
        _player.Play("Show");
        _test.Tick(5);

        Assert.Equal((true, 0f), (_icon.ActiveInTree, _icon.Scale.X));
        _test.Tick(5);
        Assert.Equal(0.5f, _icon.Scale.X, 0.001f);
    }

    [Fact]
    public void RewindsStandsStillWhileHiddenAndShowsSinglePictures()
    {
        _player.Play("Rise");
        _test.Tick(6);
        _owner.Active = false;
        _test.Tick(30);
        _owner.Active = true;
        Assert.Equal(6, Y, 3);

        _player.Play("Rise");
        Assert.Equal(6, Y, 3);
        _player.Rewind();
        Assert.Equal(0, Y);
        _test.Tick(4);
        Assert.Equal(4, Y, 3);

        _player.Stop();
        _player.ShowStart("Fall");
        _test.Tick(3);
        Assert.Equal(10, Y);
    }

    [Fact]
    public void ACopyPlaysOnItsOwnObjects()
    {
        _player.AutoPlay = "Round";
        _player.Play("Rise");
        _test.Tick(2);
        Node copy = _owner.Copy();
        _player.Stop();
        _test.Tick(6);
        Assert.Equal(2, Y, 3);
        Assert.InRange(copy.Find("Icon")!.Position.Y, 4, 7);
    }

    [Fact]
    public void TracksThatFitNothingAreLeftOut()
    {
        _player.AddClip(Clip("Odd", PlayStyle.Once, ("Nobody", "Scale", "0,1 1,1"), ("Icon", "Active", "0,treu"), ("Icon", "Sprite.Depth", "0,a"), (".", "Sprite.Fill", "0,1 1,1"), ("Icon", "Position.Y", "0,7 0.1,7")));
        _player.Play("Odd");
        Assert.Equal(7, Y);
        _icon.Destroy();
        _test.Tick(10);
        Assert.False(_player.IsPlaying());
    }

    [Fact]
    public void AllClipsForEverybodyCanBePlayed()
    {
        foreach (string name in NamedClips.Names)
        {
            _player.AddClip(NamedClips.Get(name));
            _player.Play(name);
            _test.Tick(3);
            Assert.True(_player.IsPlaying(name));
        }
    }

    [Fact]
    public void RunsWithoutGarbage()
    {
        _player.AddClip(Clip("Busy", PlayStyle.Loop, ("Icon", "Sprite.Picture", "0,A 0.1,B"), ("Icon", "Sprite.Color", "0,#000000 0.2,#c8c8c8"), (".", "Scale", "0,1 0.2,2")));
        _player.Play("Busy");
        _test.Tick(50);
        Assert.Equal(0, Garbage.Of(() => _test.Tick(50)));
    }

    private static Clip Clip(string name, PlayStyle style, params (string Path, string Field, string Keys)[] tracks)
    {
        var clip = new Clip { Name = name, Style = style };
        clip.Tracks.AddRange(tracks.Select(track => new ClipTrack { Path = track.Path, Field = track.Field, Keys = track.Keys }));
        return clip;
    }
}
