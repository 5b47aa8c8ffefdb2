using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;

namespace Game.Map;

/// <summary>Tells lines one after the other. Speakers take turns at the two ends of the board, with the land's clue opposite.</summary>
public sealed class StoryBoard : Component
{
    [NotCopied]
    private readonly Queue<StoryData> _tips = [];

    [NotCopied]
    private bool _isOnTheRight;

    public Speech Speech { get; set; } = null!;

    /// <summary>Taps do nothing meanwhile.</summary>
    public bool IsTyping { get; private set; }

    public static string ClueOf(int area) => $"Clue{area}";

    public void Clear()
    {
        _tips.Clear();
        IsTyping = false;
        _isOnTheRight = true;
        Speech.Clear();
        Node.Find("Cast")!.Active = false;
    }

    public void Add(StoryData line) => _tips.Enqueue(line);

    /// <summary>False when there is nothing left to tell.</summary>
    public bool GoOn()
    {
        if (IsTyping)
        {
            return true;
        }

        if (!_tips.TryDequeue(out StoryData? line))
        {
            return false;
        }

        IsTyping = true;
        Speech.Say(line.Content, () =>
        {
            IsTyping = false;
            Speech.Hint.Active = true;
        });
        BringOn(line);
        return true;
    }

    private void BringOn(StoryData line)
    {
        _isOnTheRight = !_isOnTheRight;
        Node cast = Node.Find("Cast")!;
        cast.Active = true;
        cast.Scale = new Vector3(_isOnTheRight ? -1 : 1, 1, 1);
        cast.Find<Sprite>("DialogImg")!.Picture = line.Img;
        cast.Find<Sprite>("Clue")!.Picture = ClueOf(line.BlockStage);
        cast.Find<Sprite>("Clue")!.Flip = _isOnTheRight;

        ClipPlayer clips = Node.Get<ClipPlayer>()!;
        clips.Play("Speak");
        clips.Rewind();
        Scene.Services.Sounds?.PlaySound("StoryLine");
    }
}
