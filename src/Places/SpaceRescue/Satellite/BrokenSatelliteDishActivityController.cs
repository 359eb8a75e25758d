/*
 * Runs the repair of a satellite whose three pieces are stacked and which then needs one more
 * visit from the hero. The flags isSatelliteMounted and isRepaired hold the stage, and taps,
 * attachments and time-outs are routed by them. Pieces joined by hand and by the hero both end in
 * CheckIsSatelliteMounted, which puts his load down and starts the middle scene. After that a tap
 * leads to RepairSatellite and the outro. While IsPlaying is true, these handlers do nothing.
 */
using quillory.prototyping;
using Bezier = quillory.Bezier;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// An asteroid has smashed a satellite. Its three pieces can be stacked by hand, or the hero fetches one after the other.
/// Then it still doesn't work, until he gives it a good one with his spanner.
/// </summary>
internal sealed partial class BrokenSatelliteDishActivityController : RepairMission
{
    private static readonly Vector3 InFront = new(0, -0.6f, -1);

    [Required] public SatellitePiece? dish;
    [Required] public SatellitePiece? redBrick;
    [Required] public SatellitePiece? greyBrick;

    private bool isSatelliteMounted;
    private bool isRepaired;

    private SatellitePiece[] Pieces => [dish!, redBrick!, greyBrick!];

    /// <summary>
    /// Null for empty hands and also for hands that hold something else; FetchOrConnect tells the
    /// two apart.
    /// </summary>
    private SatellitePiece? HeldPiece => Hero.HeldItem?.Get<SatellitePiece>();

    public override void HandleHeroTap(Brickling character)
    {
        if (IsPlaying)
        {
            return;
        }

        // Asked before isSatelliteMounted, so a repaired dish does its funny spin even if the
        // mounted flag is still set.
        if (isRepaired)
        {
            dish!.FunnySatelliteTap();
        }
        else if (isSatelliteMounted)
        {
            RepairSatellite();
        }
        else if (GetClosestLoosePiece() is { } target)
        {
            FetchOrConnect(target);
        }
    }

    /// <summary>The child taps a piece.</summary>
    public void HandleSatellitePieceTap(SatellitePiece piece)
    {
        if (IsPlaying)
        {
            return;
        }

        // A stack that the hero carries has a root on his hold peg, so tapping any part of it
        // means him. A loose stack has a root without a peg and is approached by that root.
        if (isRepaired || isSatelliteMounted || piece.Root.ConnectivityAgent.AttachedPeg.Exists())
        {
            HandleHeroTap(Hero);
        }
        else
        {
            FetchOrConnect(piece.Root);
        }
    }

    public override void HandleHeroTimeOut(Brickling character)
    {
        if (IsPlaying || isRepaired)
        {
            return;
        }

        if (isSatelliteMounted)
        {
            StartRoutine(PlayMidIntroTimeout());
        }
        else
        {
            PromptAny(pieces);
        }
    }

    /// <summary>A piece sits on another one, or in his hand.</summary>
    public void HanldeSatellitePieceAttach(SatellitePiece piece, SnapPeg peg)
    {
        if (peg.IsHoldPeg || IsPlaying)
        {
            return;
        }

        piece.PlayVisualEffects();
        // A piece can snap on while still under the finger. Then the check waits for
        // HanldeSatellitePieceAttachByDragEnd.
        if (!piece.ConnectivityAgent.IsDragged)
        {
            CheckIsSatelliteMounted();
        }
    }

    public void HanldeSatellitePieceAttachByDragEnd()
    {
        if (!IsPlaying)
        {
            CheckIsSatelliteMounted();
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        pieces.ForEach(Offer);
    }

    protected override void OnEnable()
    {
        (isSatelliteMounted, isRepaired) = (false, false);
        Array.ForEach(Pieces, static piece => piece.Reset());
        Hero.ChangeCurrentActivity(this);
        Play(PlayIntro());
    }

    private SatellitePiece? GetClosestLoosePiece() => FindClosest(pieces, Hero.Transform.Position)?.Get<SatellitePiece>();

    private void CheckIsSatelliteMounted()
    {
        // Three pieces make two joints: grey on nothing, red on grey and dish on red count 2. Hold
        // pegs don't count, so a stack whose lowest piece is in his hand is complete too.
        if (!isSatelliteMounted && pieces.Count(static piece => piece.AttachedPeg.OrNull() is { IsHoldPeg: false }) > 1)
        {
            isSatelliteMounted = true;
            LetHeroPutDown();
            Play(PlayMidIntro());
        }
    }

    /// <summary>Takes it, or puts onto it what he has in his hands.</summary>
    private void FetchOrConnect(SatellitePiece target)
    {
        if (Hero.HeldItem != null && HeldPiece == null)
        {
            return;
        }

        Hero.Say("voltan_busy");
        Hero.FlyToDestination(target.Transform.Position + InFront, () =>
        {
            // Asked on arrival, since the child can move the piece while he flies.
            if (!IsLoose(target.ConnectivityAgent))
            {
                return;
            }

            if (HeldPiece is not { } held)
            {
                Take(target.ConnectivityAgent);
                return;
            }

            LetHeroPutDown();
            target.Get<PromptWobble>()?.StopWobble(restartRotation: true);
            // If the target's stack ends with the dish, nothing fits on top, so the target goes
            // onto the held piece. Holding red before grey with the dish gives red, grey, dish.
            if (held.TryConnectTo(target) || target.TryConnectTo(held))
            {
                Boots.SetCurrentSpeed(0);
                Hero.Say("voltan_yay");
            }
        });
    }

    private void RepairSatellite()
    {
        Vector3 from = Boots.Transform.Position;
        Vector3 goal = dish!.Transform.Position;
        Hero.FollowCurve(new Bezier(from, from - new Vector3(2, 0, 0), goal - new Vector3(3, 0, 0), goal - new Vector3(1.3f, 0, 0)),
            () => Play(PlayOutro()));
    }
}
