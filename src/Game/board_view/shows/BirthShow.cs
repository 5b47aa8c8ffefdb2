using Game.Board;
using Game.Config;

namespace Game.BoardView;

/// <summary>A special is born: light gathers on the piece, and in a flash it has its sign.</summary>
internal sealed class BirthShow(GameBlockArea view) : BoardShow(view)
{
    /// <summary>Milliseconds until the flash; clip and effect are made for them.</summary>
    public const int Gathering = 140;

    private const string Clip = "GenSpecial";
    private const string RewardSound = "GameEndScore";

    public override void NameContent(ContentNames names)
    {
        names.Clips.Add(Clip);
        names.Effects.Add(CapsConfig.AddSpecialEffect);
        names.Sounds.AddRange([RewardSound, .. Enum.GetValues<TSpecialBlock>().Select(SoundOf)]);
    }

    public override void SpecialMade(LogicBlock piece, SpecialOrigin origin)
    {
        // What comes out of an obstacle is shown with that.
        if (origin is not (SpecialOrigin.Fish or SpecialOrigin.RandomBox))
        {
            AddCollectSpecialEffect(piece, origin switch
            {
                SpecialOrigin.RainbowConversion => SoundOf(TSpecialBlock.Rainbow),
                SpecialOrigin.StepReward => RewardSound,
                _ => SoundOf(piece.special),
            });
        }
    }

    private static string SoundOf(TSpecialBlock special) => GameUitil.IsBomb(special) ? BoardNames.GetEatAudioStr(special) : "";

    private void AddCollectSpecialEffect(LogicBlock piece, string sound)
    {
        GameBlock block = View.Pieces.Of(piece);
        block.KeepLook(Gathering);
        block.EnableAndPlayAnim(Clip);
        block.Glint(Gathering / 3);
        View.Effects.AddBlockParticleEffect(CapsConfig.AddSpecialEffect, sound, piece.Cell, color: PieceLooks.ColorOf(piece.color));
    }
}
