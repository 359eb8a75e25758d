/*
 * Checks the fair's scenes apart from prize play: arrivals, flags, bell, salutes, squirts, water
 * guns and the choice of places in a fight. Each test opens its own scene, triggers something or
 * just lets time run, and keeps its findings in locals. Happens often serves as a sampler here:
 * its lambda adds to a set, a list or a pair of extremes at each call, and returns true once
 * enough is gathered, or false throughout to use up the whole time.
 */
using Bravonauts.Places.Funfair;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>How the heroes come to the fair, and what its stalls do when nobody plays for a prize.</summary>
public sealed class StallTests : CornerTest
{
    [Fact]
    public void One_falls_from_the_sky_one_comes_down_on_yarn_and_one_walks_in_and_all_greet_the_child()
    {
        Stage.Scenes.Open("MainMenu");
        GoTo("jollop_main", from: ShellScenes.Home);
        MonoActor thudd = Heroes.Single(static hero => hero.Has(Traits.Thudd));
        MonoActor kippo = Heroes.Single(static hero => hero.Has(Traits.Kippo));
        MonoActor zuvia = Heroes.Single(static hero => hero.Has(Traits.Zuvia));
        Assert.Equal(1, Heard("heroes_come"));
        // Has to be checked before any time runs, while the two who come from above are still over
        // 5 high and Zuvia is already on the ground.
        Assert.True(thudd.Place().Y > 5 && kippo.Place().Y > 5 && zuvia.Place().Y < 0.3f);
        float start = zuvia.Place().X;
        Assert.True(Happens(() => thudd.Place().Y < 0.1f, within: 5));
        // Looked at in the moment Thudd lands: Kippo must still be above 0.5, which proves the
        // slower descent.
        Assert.True(kippo.Place().Y > 0.5f, "Kippo was faster.");
        HashSet<MonoActor> greeting = [];
        Assert.True(Happens(() =>
        {
            // Heroes are gathered over time, since their salutes need not overlap. Two suffice,
            // and Zuvia must not be among them because she is still on her way.
            greeting.UnionWith(Heroes.Where(hero => Plays(hero, "Salute") && FacesChild(hero)));
            return greeting.Count == 2;
        }, within: 8));
        Assert.DoesNotContain(zuvia, greeting);
        Assert.True(Happens(() => zuvia.Has(Traits.Idle), within: 9));
        Assert.True(MathF.Abs(zuvia.Place().X - start) > 2 && FacesChild(zuvia), "She hasn't come in.");
    }

    [Fact]
    public void Flags_ripple_from_the_machine_outwards()
    {
        RipplingBunting bunting = Open<RipplingBunting>(SceneName.FunfairCapefolkHighStriker, seconds: 1);
        List<int> order = [];
        Touch(bunting);
        Assert.Equal(1, Heard("striker_flags", bunting.SceneObject));
        // Notes each flag once, when it first tilts by more than 8 degrees. The result is ignored,
        // because the comparison below fails both for a missing flag and for a wrong order.
        Happens(() =>
        {
            order.AddRange(bunting.flags.Index().Where(flag => !order.Contains(flag.Index)
                && MathF.Abs(Rotations.DeltaAngle(0, flag.Item.LocalEulerAngles.X)) > 8).Select(static flag => flag.Index));
            return order.Count == bunting.flags.Count;
        }, within: 3);
        Assert.Equal(Enumerable.Range(0, bunting.flags.Count), order);
        float machine = bunting.striker!.malletRestSnapPeg!.Transform.Position.X;
        // Ties the index order to the room: flag 0 hangs nearer to the machine than the last one,
        // so rising indices mean outwards.
        Assert.True(MathF.Abs(bunting.flags[0].Position.X - machine) < MathF.Abs(bunting.flags[^1].Position.X - machine));
        Stage.Run(2);
        Assert.All(bunting.flags, static flag => Assert.Equal(0, Rotations.DeltaAngle(0, flag.LocalEulerAngles.X), 1f));
    }

    [Fact]
    public void The_bell_rings_when_the_puck_has_arrived_and_sways_to_both_sides()
    {
        HighStrikerAlarmController bell = Open<HighStrikerAlarmController>(SceneName.FunfairCapefolkHighStriker, seconds: 1);
        bell.ActivateAlarm(shakeBrick: false);
        Stage.Step();
        // After a single step the bell must still be silent, unless its delay is under 0.1 s and
        // the sound may rightly have begun.
        Assert.True(bell.initialDelay < 0.1f || Heard("striker_bell") == 0);
        Assert.True(Happens(() => Heard("striker_bell") == 1, within: bell.initialDelay + 0.1f));
        (float left, float right) = (0, 0);
        // The lambda never returns true, so the brick is sampled for its whole swing plus 0.2 s
        // and both extremes are caught.
        Happens(() =>
        {
            float sway = Rotations.DeltaAngle(0, bell.alarmBrick!.LocalEulerAngles.Z);
            (left, right) = (MathF.Max(left, sway), MathF.Min(right, sway));
            return false;
        }, within: bell.duration + 0.2f);
        Assert.True(left > 2 && right < -2, $"{left} {right}");
        Assert.Equal(0, Rotations.DeltaAngle(0, bell.alarmBrick!.LocalEulerAngles.Z), 0.5f);
    }

    [Fact]
    public void One_hero_steps_forward_to_salute_and_goes_back()
    {
        HighStrikerIntroActivity intro = Open<HighStrikerIntroActivity>(SceneName.FunfairCapefolkHighStriker);
        Dictionary<MonoActor, Vector3> places = intro.heroes.ToDictionary(static hero => hero, static hero => hero.Place());
        MonoActor? first = null;
        HashSet<MonoActor> greeting = [];
        Assert.True(Happens(() =>
        {
            greeting.UnionWith(intro.heroes.Where(static hero => Plays(hero, "Salute")));
            // Keeps the first hero found more than 1 nearer along Z, such as from 3 to 1.9. Find
            // gives null until then, and ??= lets no later hero take the place.
            first ??= intro.heroes.Find(hero => places[hero].Z - hero.Place().Z > 1);
            return greeting.Count == intro.heroes.Count;
        }, within: 8));
        Assert.NotNull(first);
        // This is the moment when the last hero joined in, so the one in front must still be
        // saluting then.
        Assert.True(Plays(first, "Salute") && FacesChild(first));
        Assert.All(intro.heroes.Where(hero => hero != first), hero => Assert.InRange(Vector3.Distance(hero.Place(), places[hero]), 0, 0.5f));
        Assert.True(Happens(() => Vector3.Distance(first.Place(), places[first]) < 0.5f, within: 6));
    }

    [Fact]
    public void Tapped_heroes_squirt_into_the_air_or_at_somebody_who_is_startled_and_then_laugh()
    {
        TargetPracticeTapActivity taps = Open<TargetPracticeTapActivity>(SceneName.FunfairCapefolkTargetPractice, seconds: 4);
        MonoActor[] shooters = [.. Here.FindAll<TargetPracticeActivity>().Single().shootingStations.Select(static station => station.actor!)];
        IActor? victim = null;
        taps.Squirted.Subscribe(wet => victim = wet).AddTo(taps);
        (bool intoAir, bool atSomebody) = (false, false);
        // One tap shows only one outcome, so up to 16 taps go round the shooters until both a shot
        // into the air and one at somebody have been seen.
        for (int i = 0; i < 16 && !(intoAir && atSomebody); i++)
        {
            MonoActor shooter = shooters[i % shooters.Length];
            // Victim and sounds are cleared before the tap, so that what is found afterwards
            // belongs to this shot.
            victim = null;
            Hush();
            Touch(shooter);
            // A tap need not lead to a squirt; after 4 s of silence the next shooter has a go.
            if (!Happens(() => Heard("squirt") > 0, within: 4))
            {
                continue;
            }

            TargetPracticeProjectile shot = Here.FindAll<TargetPracticeProjectile>()[^1];
            float height = shot.Transform.Position.Y;
            float highest = height;
            Happens(() =>
            {
                // The shot may vanish before the time is up; its greatest height so far is then
                // kept.
                highest = shot.Exists() ? MathF.Max(highest, shot.Transform.Position.Y) : highest;
                return victim != null;
            }, within: 1.2f);
            // The subscription sets victim from outside this loop. If it is still null after 1.2
            // s, the shot counts as one into the air and must have risen by more than 1.5.
            if (victim == null)
            {
                intoAir = true;
                Assert.True(highest > height + 1.5f, $"{height} {highest}");
                Stage.Run(4);
                continue;
            }

            atSomebody = true;
            Assert.NotSame(shooter, victim);
            Assert.True(Faces(shooter, victim.Place()));
            // The waits follow one another, so their order matters: the victim is startled first,
            // then the shooter laughs towards the child, then the victim laughs.
            Assert.True(Happens(() => Plays(victim, "Freak out"), within: 1));
            Assert.True(Happens(() => Plays(shooter, "Laugh") && FacesChild(shooter), within: 4));
            Assert.True(Happens(() => Plays(victim, "Laugh"), within: 4));
            Stage.Run(3);
        }

        Assert.True(intoAir && atSomebody, $"into the air {intoAir}, at somebody {atSomebody}");
    }

    [Fact]
    public void Water_guns_point_up_to_the_bricks_while_their_heroes_wait()
    {
        Open<PointsAtLine>(SceneName.FunfairCapefolkTargetPractice, seconds: 4);
        Assert.All(Here.FindAll<PointsAtLine>(), gun =>
        {
            Assert.True(gun.hero!.Holds(gun.Get<IActor>()!));
            Vector3 tank = gun.Transform.Position;
            // A point ahead of and above the origin of look stands for the muzzle; if it is higher
            // than the gun's own position, the gun points up.
            Vector3 muzzle = gun.look!.ToWorldPoint(new Vector3(0, 0.6f, 0.5f));
            Assert.True(muzzle.Y > tank.Y, $"{tank} {muzzle}");
        });
    }

    [Fact]
    public void In_a_fight_one_stays_close_to_the_villain_and_one_keeps_away()
    {
        Open<MovePointSelectionStrategy>(SceneName.FunfairCapefolkMain, seconds: 2);
        Vector3 villain = new(4, 3, 1);
        float near = Distance<RandomPointFromClosestClusterToVillainMovePointSelectionStrategy>();
        float far = Distance<PreferFurthestFromVillainMovePointSelectionStrategy>();
        Assert.True(near < far - 1.5f, $"{near} {far}");

        float Distance<T>() where T : MovePointSelectionStrategy
        {
            T strategy = Here.FindAll<T>()[0];
            // Sixty picks are averaged so that a single random one cannot decide. Only the
            // distance along X counts: a near average of 2 needs a far one above 3.5.
            return Enumerable.Range(0, 60).Average(_ => MathF.Abs(strategy.GetMovePoint(Heroes.First(), villain).X - villain.X));
        }
    }
}
