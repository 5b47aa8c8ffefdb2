/*
 * Settles, once and at construction, how an attachment moves, scales, turns and fades. Each value
 * is the caller's from AnimParameter if given, else the one configured in TweenAttchmentParameter.
 * A channel whose Use flag is off is null, whatever the caller has given for it, so readers must
 * check for null.
 */
using System.Numerics;

namespace Game.BoardView;

/// <summary>The four channels of an attachment, with what its caller has said in place of their own values.</summary>
internal sealed class AttachmentPose
{
    public AttachmentPose(AnimParameter pars, TweenAttchmentParameter motion)
    {
        // The caller's offset comes from posFrom when reversed and from posTo otherwise; only its
        // Offset is read, not its anchor.
        Vector3 offset = (motion.PosReverse ? pars.posFrom : pars.posTo).Offset.Or(motion.PosMoveOffset);
        // One end is always zero, the thing's own place: an offset of 50 runs from 0 to 50, or
        // from 50 to 0 when reversed.
        Offset = !motion.UsePos ? null : new EffectChannel(
            motion.PosReverse ? offset : Vector3.Zero, motion.PosReverse ? Vector3.Zero : offset, motion.PosCure,
            pars.posDuration.Or(motion.PosDuration), pars.posDely.Or(motion.PosDely), motion.PosType);
        Scale = !motion.UseScale ? null : new EffectChannel(
            pars.scaleFrom.Or(motion.ScaleFrom), pars.scaleTo.Or(motion.ScaleTo), motion.ScaleCure,
            pars.scaleDuration.Or(motion.ScaleDuration), pars.scaleDely.Or(motion.ScaleDely), motion.ScaleType);
        Rotation = !motion.UseRotation ? null : new EffectChannel(
            pars.rotationFrom.Or(motion.RotationFrom), pars.rotationTo.Or(motion.RotationTo), motion.RotationCure,
            pars.roattionDuration.Or(motion.RotationDuration), pars.rotationDely.Or(motion.RotationDely), motion.RotationType);
        Alpha = !motion.UseAlpha ? null : new EffectChannel(
            pars.alphaFrom.Or(motion.AlphaFrom), pars.alphaTo.Or(motion.AlphaTo), motion.AlphaCure,
            pars.alphaDuration.Or(motion.AlphaDuration), pars.alphaDely.Or(motion.AlphaDely), motion.AlphaType);

        EffectChannel?[] all = [Offset, Scale, Rotation, Alpha];
        // Without a set time, the longest delay and the longest duration are added even if they
        // belong to different channels. A delay of 0.5 with a duration of 0.2 beside a delay of 0
        // with a duration of 1 gives 1.5. With no channels it is 0.
        Duration = pars.duration.Or(motion.TotalTime).Or(all.Max(static one => one?.Delay ?? 0) + all.Max(static one => one?.Duration ?? 0));
    }

    public EffectChannel? Offset { get; }

    /// <summary>Factors of the target's scale.</summary>
    public EffectChannel? Scale { get; }

    /// <summary>Is added to the target's turn.</summary>
    public EffectChannel? Rotation { get; }

    public EffectChannel? Alpha { get; }

    public float Duration { get; }
}
