/*
 * Drives the pilot's poses, voice and idle play, in answer to the hooks that InteractableObject
 * calls when he is dragged, taken, seated or let go. The hooks that end his floating stop the
 * routines first, or the idle loop would go on talking over what follows. Idle alone starts that
 * loop, and clears older routines before, so two loops can't run side by side.
 */
using System.Collections;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>The shuttle's pilot. Thrown out, he floats about, waves and wriggles, until somebody brings him back.</summary>
internal sealed class AstronautRescued : InteractableObject
{
    private static readonly string[] Poses = ["isSitting", "isCarried", "isFloatingInSpace"];
    private static readonly string[] FunnyLines = ["character_farts", "character_uh_oh", "character_giggle", "character_gasp", "character_yoohoo"];

    [Required] public Astronaut? astronaut;

    /// <summary>Whether he calls the hero next, or wriggles.</summary>
    private bool attractPlayer;

    public Astronaut Astronaut => astronaut!;

    public void SitInsideSpaceShuttle() => Pose("isSitting");

    public void PutOutsideSpaceShuttle() => Pose("isFloatingInSpace");

    public void Idle()
    {
        StopAllRoutines();
        StartRoutine(IdleLoop());
    }

    protected override void OnDragBegin() => StopAllRoutines();

    protected override void OnTaken()
    {
        StopAllRoutines();
        Pose("isCarried");
        Astronaut.Animator.SetTrigger("Happy");
        Astronaut.Say("character_cheer");
        Voltan.Instance?.Say("voltan_laugh");
    }

    protected override void OnAttachedSpaceShuttle()
    {
        StopAllRoutines();
        SitInsideSpaceShuttle();
        Activity.spaceShuttle!.Open();
    }

    protected override void OnSpaceShuttleDragEnd()
    {
        Astronaut.Animator.SetTrigger("Happy");
        Astronaut.Say("character_triumph_long");
    }

    /// <summary>
    /// Pulled off a peg by a finger, he floats but stays quiet. The end of the drag calls this
    /// again if he hangs on no peg.
    /// </summary>
    protected override void OnRemoved()
    {
        PutOutsideSpaceShuttle();
        if (!ConnectivityAgent.IsDragged)
        {
            Idle();
        }
    }

    /// <summary>One of the three ways to be without ground.</summary>
    private void Pose(string way)
    {
        // Sets one flag and clears the other two: "isCarried" gives false, true, false. A name
        // missing from Poses would clear all three.
        foreach (string pose in Poses)
        {
            Astronaut.Animator.SetBool(pose, pose == way);
        }
    }

    private IEnumerator IdleLoop()
    {
        // The counter starts at 0 with each new loop, but attractPlayer is a field: a loop stopped
        // halfway leaves it unturned, and the next one repeats that act.
        for (int line = 0; ; attractPlayer = !attractPlayer)
        {
            if (Voltan.Instance is { } hero)
            {
                Astronaut.LookingController.SetTemporaryObjectOfInterest(hero.HeadTransform, 5);
                hero.LookingController.SetTemporaryObjectOfInterest(Transform);
            }

            if (attractPlayer)
            {
                Astronaut.Say("character_yoohoo");
                Astronaut.Animator.SetTrigger("AttractAttention_1");
                yield return Wait.Seconds(2);
                // In a for loop this still runs the toggle, so the next round wriggles.
                continue;
            }

            Astronaut.Animator.SetTrigger("StruggleInSpace");
            Astronaut.Say(FunnyLines[line++ % FunnyLines.Length]);
            yield return Wait.Seconds(3);
            Astronaut.Say("character_frustrated");
            Astronaut.Animator.SetTrigger("NegativeReaction");
            yield return Wait.Seconds(6);
        }
    }
}
