/*
 * Runs the wish celebration as one routine, Celebrate, in three timed loops: gems pop out onto an
 * orbit, gather over the hero's head, and sink into him with the halo. Orbit turns one shared
 * radius, from which PlaceOnOrbit works out the place of each gem around the hero's current
 * position. The gems are spawned by MakeBricks, kept in the bricks list and destroyed after the
 * last loop. Then the hero is released, and HandleActivityExit resets the camera distance and his
 * drinking pose.
 */
using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Ten gems make a wish: they pop out around the hero, swirl about him, gather in a halo over his head, and sink into his heart.</summary>
internal sealed class EnergyBricksCelebrationActivityController : SpaceActivity
{
    private const float OrbitDistance = 2.67f;
    private const float SlowOrbit = 60;
    private const float FastOrbit = 360;
    private const float SpinPerSecond = 30;
    private const float HaloHeight = 0.24f;

    private static readonly Quaternion Tilt = Rotations.About(-Vector3.UnitX, 45);
    /// <summary>
    /// Up, leaning by the same tilt as the starting radius, so the two are at right angles and the
    /// orbit is a flat, slanted circle.
    /// </summary>
    private static readonly Vector3 OrbitAxis = Vector3.Transform(Vector3.UnitY, Tilt);
    private static readonly Vector3 HaloScale = new(3, 0.25f, 1);

    /// <summary>A template.</summary>
    [Required] public Wishgem? brick;
    public int totalEnergyBricksCount = 10;
    [Required] public Transform? halo;

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private readonly List<Wishgem> bricks = [];
    /// <summary>
    /// Direction of gem 0 from the hero, one unit long; the distance is multiplied in later.
    /// </summary>
    private Vector3 radius;
    /// <summary>
    /// Despite its name the index of the last gem to arrive, and -1 while there is none.
    /// </summary>
    private int finishedCount;

    /// <summary>
    /// Seconds between one gem and the next, so all have begun within two seconds: 0.2 for ten
    /// gems.
    /// </summary>
    private float AppearInterval => 2f / totalEnergyBricksCount;

    public override void HandleActivityEnter(Brickling character)
    {
        // While he is fast there is no middle, so the camera's focus point stays put during his
        // tricks and follows again below a speed of 2.
        KeepInPicture(Hero.Transform, FlightArea, () => Boots.CurrentSpeed < 2 ? Boots.Transform.Position : null);
        StartRoutine(Celebrate());
    }

    public override void HandleActivityExit(Brickling character)
    {
        base.HandleActivityExit(character);
        // Takes back the closer view that Arrive sets.
        dynamicCameraFocusPoint!.Distance = 20;
        Hero.Animator.SetBool("isDrinking", false);
    }

    public override void Warp(Vector3 shift)
    {
        base.Warp(shift);
        // The base moves just this object, and the gems aren't placed under it, so they have to be
        // shifted by hand.
        bricks.ForEach(one => one.Transform.Position += shift);
    }

    protected override void OnWake()
    {
        base.OnWake();
        halo!.SceneObject.SetActive(false);
    }

    private IEnumerator Celebrate()
    {
        if (!Hero.IsInFlightMode)
        {
            yield return Hero.FlyToDestination((Hero.Transform.Position with { Z = 0 }) + new Vector3(0, 3, 0));
        }

        Hero.Celebrate();
        Hero.Say("voltan_triumph");
        yield return Wait.Seconds(1);
        this.PlayJingle("voltanFinalCelebration", 19);
        After(0.6f, Hero.DoBackflip);
        After(1.93f, Hero.DoTwist);
        MakeBricks();
        radius = Vector3.Transform(-Vector3.UnitZ, Tilt);
        // With ten gems the last one begins at 1.8 seconds and is full-grown at 2.8, which leaves
        // a second of them all circling.
        for (float elapsed = 0; elapsed < 3.8f; elapsed += Time.Delta)
        {
            // Divided by 4 though the loop ends at 3.8: the speed is then within a degree or so of
            // SlowOrbit, where the next loop takes over.
            Orbit(float.Lerp(FastOrbit, SlowOrbit, quillory.Easing.Quadratic.Out(elapsed / 4)));
            PopOut(elapsed);
            yield return null;
        }

        halo!.SceneObject.SetActive(true);
        finishedCount = -1;
        for (float elapsed = 0; elapsed < 3; elapsed += Time.Delta)
        {
            Orbit(float.Lerp(SlowOrbit, FastOrbit, quillory.Easing.Quadratic.In(elapsed / 4)));
            Gather(elapsed);
            yield return null;
        }

        // Kept before sinking, as Sink shrinks the halo from this size and not from that of the
        // frame before.
        Vector3 haloScale = halo.LocalScale;
        for (float elapsed = 0; elapsed < 0.5f; elapsed += Time.Delta)
        {
            Sink(elapsed / 0.5f, haloScale);
            yield return null;
        }

        bricks.ForEach(static one => one.SceneObject.Destroy());
        bricks.Clear();
        halo.SceneObject.SetActive(false);
        Hero.Animator.SetBool("isDrinking", false);
        Hero.Animator.SetTrigger("HappyInSpace");
        Hero.SayAfter(0.5f, "voltan_yay");
        Hero.Leave(this);
    }

    private void MakeBricks()
    {
        IReadOnlyList<ColorCombo> colors = SpaceExploreMasterController.Instance!.AllColorsCombos;
        for (int i = 0; i < totalEnergyBricksCount; i++)
        {
            Wishgem made = brick!.Spawn();
            made.Transform.Rotation = Rotations.About(-Vector3.UnitX, 25) * Rotations.About(Vector3.UnitY, Rng.Range(0f, 360f));
            // Begins again with the first combination if there are fewer of them than gems.
            made.SetColorCombo(colors[i % colors.Count]);
            made.SceneObject.SetActive(false);
            bricks.Add(made);
        }
    }

    private void Orbit(float speed)
    {
        radius = Vector3.Transform(radius, Rotations.About(OrbitAxis, speed * Time.Delta));
        foreach (Wishgem one in bricks)
        {
            one.Transform.Rotate(new Vector3(0, SpinPerSecond * Time.Delta, 0));
        }
    }

    /// <summary>
    /// Spreads the gems evenly backwards round the circle: of ten, number 3 is 108 degrees behind
    /// number 0.
    /// </summary>
    private Vector3 PlaceOnOrbit(int number, float distance) => Boots.Transform.Position
        + Vector3.Transform(radius, Rotations.About(OrbitAxis, -360f * number / totalEnergyBricksCount)) * distance;

    private void PopOut(float elapsed)
    {
        for (int i = 0; i < bricks.Count; i++)
        {
            // Negative until the gem's turn comes, and it stays hidden for so long. At 1.3 seconds
            // gem 4 has an age of 1.3 - 0.8 = 0.5.
            float age = MathF.Min(1, elapsed - i * AppearInterval);
            if (age > 0)
            {
                bricks[i].SceneObject.SetActive(true);
                bricks[i].Transform.LocalScale = new Vector3(quillory.Easing.Back.Out(age));
                bricks[i].Transform.Position = PlaceOnOrbit(i, quillory.Easing.Elastic.Out(age) * OrbitDistance);
            }
        }
    }

    private void Gather(float elapsed)
    {
        Vector3 above = Hero.Transform.Position + new Vector3(0, 2, 0);
        halo!.Position = above + new Vector3(0, HaloHeight, 0);
        // Grows with time and with the gems that have arrived: after 1.5 seconds with gem 4 in, 4
        // / 9 * 3 * 0.5, about 0.67. The 9 is the last index of ten gems, so another total changes
        // the final size. The maximum keeps -1 from turning the halo inside out.
        halo.LocalScale = HaloScale * (MathF.Max(0, finishedCount) / 9f * 3 * Math.Clamp(elapsed / 3, 0, 1));
        for (int i = 0; i < bricks.Count; i++)
        {
            // Each gem takes half a second and starts 0.05 seconds after the one before, if there
            // are ten. Gem 9 leaves at 0.45 and arrives at 0.95; the rest of the three seconds is
            // for the halo.
            float share = Math.Clamp(2 * elapsed - 0.5f * i * AppearInterval, 0, 1);
            float eased = quillory.Easing.Quadratic.InOut(share);
            bricks[i].Transform.Position = Vector3.Lerp(PlaceOnOrbit(i, OrbitDistance), above, eased);
            // Starts from the rotation of the frame before, which Orbit keeps turning, so it
            // closes in faster than the eased share says and is exactly upright once the share is
            // 1.
            bricks[i].Transform.Rotation = Quaternion.Slerp(bricks[i].Transform.Rotation, Quaternion.Identity, eased);
            // Lets Arrive happen once for each gem. It works because they arrive in rising order,
            // and two in the same frame are both counted.
            if (share >= 1 && i > finishedCount)
            {
                finishedCount = i;
                Arrive(i);
            }
        }
    }

    private void Arrive(int number)
    {
        bricks[number].BackLightTransform.LocalScale = Vector3.Zero;
        After(0.3f, () => StartRoutine(Fireworks.Show(1, mainCam)));
        // Asked again here, as Celebrate isn't stopped by the exit, and the pose and the camera
        // may by then belong to another activity.
        if (number == 3 && HasHero)
        {
            Hero.Animator.SetBool("isDrinking", true);
            dynamicCameraFocusPoint!.Distance = 13;
            Hero.SayAfter(0.3f, "voltan_laugh");
        }
    }

    private void Sink(float share, Vector3 haloScale)
    {
        // The same point at which Gather leaves the gems, so nothing jumps. Start and goal are
        // taken from the hero each frame and go along with him.
        Vector3 from = Hero.Transform.Position + new Vector3(0, 2, 0);
        Vector3 place = Vector3.Lerp(from, Hero.Transform.Position + Hero.Transform.Up - 0.5f * Hero.Transform.Forward,
            quillory.Easing.Quadratic.In(share));
        bricks.ForEach(one =>
        {
            one.Transform.Position = place;
            one.Transform.LocalScale = new Vector3(1 - 0.5f * share);
        });
        halo!.Position = place + new Vector3(0, HaloHeight, 0);
        halo.LocalScale = haloScale * (1 - share);
    }
}
