namespace Gallery;

/// <summary>What goes on in the <see cref="TouchRoom"/> by itself, or because of one touch.</summary>
internal static class TouchRoomLife
{
    private static readonly Trait Busy = new() { Name = "Busy" };

    /// <summary>Who sits still for a while falls asleep.</summary>
    public static void AddSleep(SceneObject seats) => seats.Add<SleepActivityComponent>(sleep =>
    {
        (sleep.busyTrait, sleep.wakeUpBehaviourDescriptor) = (Busy, Can.Wave);
        (sleep.timeTillBehaviourActivation.value, sleep.timeTillBehaviourActivation.plus) = (8, 6);
        sleep.simpleBehaviours.simpleBehaviourDescirptiors.Add(Can.Sleep);
    });

    /// <summary>Music to cheer to.</summary>
    public static void AddParty(Scene scene, Vector3 place)
    {
        SceneObject box = Instruments.BoomBox.AddTo(scene, place);
        CelebrationActivity party = box.Add<CelebrationActivity>();
        box.AnswerTouch("sfx_boing_small");
        box.Transform.WhenTapped(_ => party.TriggerCelebration());
    }

    /// <summary>Nobody is lost beside the picture.</summary>
    public static void BringBack(Scene scene)
    {
        SceneObject caller = scene.SourceOf(Traits.Humanoid);
        caller.Add<BackToScreenActivity>();
    }
}
