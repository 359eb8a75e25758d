namespace Gallery;

/// <summary>What goes on in the <see cref="TouchRoom"/> by itself, or because of one touch.</summary>
internal static class TouchRoomLife
{
    private static readonly Trait Busy = new() { Name = "Busy" };

    /// <summary>The table is laid again when something was eaten.</summary>
    public static void AddSupply(SceneObject table)
    {
        Serve(table.Find("Place 1")!, Thing.Make(Food.Sandwich, Traits.Food));
        Serve(table.Find("Place 2")!, Thing.Make(Food.Banana, Traits.Food));
    }

    /// <summary>Who sits still for a while falls asleep.</summary>
    public static void AddSleep(SceneObject seats) => seats.Add<SleepActivityComponent>(sleep =>
    {
        (sleep.busyTrait, sleep.sleepingTrait, sleep.wakeUpBehaviourDescriptor) = (Busy, Traits.Sleeping, Can.Wave);
        (sleep.timeTillBehaviourActivation.value, sleep.timeTillBehaviourActivation.plus) = (8, 6);
        sleep.simpleBehaviours.simpleBehaviourDescirptiors.Add(Can.Sleep);
    });

    /// <summary>Music to cheer to.</summary>
    public static void AddParty(Scene scene, Vector3 place)
    {
        SceneObject box = Instruments.BoomBox.AddTo(scene, place);
        CelebrationActivity party = box.Add<CelebrationActivity>(party =>
        {
            (party.heroTrait, party.civilianTrait) = (Traits.Hero, Traits.Civilian);
            (party.celebrateBehaviourDescriptor, party.goToBehaviourDescriptor, party.turnToBehaviourDescriptor) = (Can.Cheer, Can.GoTo, Can.TurnTo);
        });
        box.Add<TouchInputComponent>();
        box.Add<AnswersTouch>();
        box.Transform.WhenTapped(_ => party.TriggerCelebration());
    }

    /// <summary>Nobody is lost beside the picture.</summary>
    public static void BringBack(Scene scene)
    {
        SceneObject caller = scene.Create("Caller");
        caller.Add<TraitBasedActorSource>(source => source.mustHaveTraits.Add(Traits.Humanoid));
        caller.Add<BackToScreenActivity>(back => (back.draggedTrait, back.inAirTrait) = (Traits.Dragged, Traits.InAir));
    }

    private static void Serve(SceneObject place, SceneObject dish)
    {
        place.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        MonoSnapPeg peg = place.Add<MonoSnapPeg>(peg => peg.peggedTrait = Traits.Pegged);
        place.Add<ComposablePeggedActivity>(plate =>
        {
            (plate.snapPegs, plate.draggedTrait, plate.directorTrait) = ([peg], Traits.Dragged, Traits.Director);
            plate.snapping = Snapping.WhenLetGo;
            plate.mustHaveTraits.Add(Traits.Food);
            plate.cannotHaveActivityTraits.Add(Traits.DragActivity);
        });
        place.Add<RecurringPropPointActivity>(supply =>
        {
            (supply.actor, supply.offerableActivityObject, supply.snapPeg) = (dish.Get<MonoActor>(), place, peg);
            supply.instantiateEffect = Particles.Sparkle.Get<ParticleSystem>();
        });
    }
}
