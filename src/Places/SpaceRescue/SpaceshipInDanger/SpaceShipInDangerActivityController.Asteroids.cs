/*
 * Sends rocks at the ship in rounds and settles what becomes of them. NewAsteroidRound lays out
 * rocks from a pool, and LookAfterAsteroids, which has to be called again and again, finds bumps,
 * frights and rocks that have left the picture. A blast pushes the neighbours away and starts
 * LookForFreeWay, which raises the tier once the way is free and nothing has hit the ship in this
 * round. A bump slows the ship, makes it lurch and spoils the round. The sets touching and feared
 * keep one rock from setting off the same thing in every look.
 */
using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <content>The rounds, and what blasts and bumps do.</content>
internal sealed partial class SpaceShipInDangerActivityController
{
    private const float PushedWithin = 4;
    private const float SecondsOfLurch = 2;

    private const float SecondsBetweenLooks = 0.15f;
    private const float SecondsToGetOutOfWay = 3;

    /// <summary>Of the ship, as asteroids feel it.</summary>
    private static readonly Vector3 Hull = new(1.4f, 1.5f, 2.4f);
    private const float Frightening = 6;
    private const float SecondsOfPanic = 0.4f;

    /// <summary>From the bump back to its course, over times from 0 to 1.</summary>
    public Curve settleCurve = Curve.Through((0, 0), (0.4f, 0.8f), (0.7f, 1.05f), (1, 1));

    private void ShootNearest()
    {
        // Nearest is measured from a point 4 ahead of the ship, not from the hero, so rocks in its
        // way are preferred. If none is found, no shot is fired.
        Vector3 before = Ship.ToWorldPoint(new Vector3(0, 0.75f, 4));
        if (EndlessSpaceGenerator.Instance!.FindClosest(asteroidPool, before) is { } asteroid)
        {
            Hero.ShootHomingProjectile(asteroid.Transform);
        }
    }

    private void NewAsteroidRound()
    {
        // The sum is taken before the comparison: the first count holds while no round is passed
        // and nothing has hit the ship. After a bump in the first round, tierProgression[0] is
        // used instead. The tier must be a valid index of that list.
        int count = tier + hitsOfShip == 0 ? AsteroidsOfFirstRound : tierProgression[tier];
        Log.Info($"NewAsteroidRound, asteroidCount: {count}");
        Vector3 edge = Utils.ScreenRightPosition(mainCam, Ship.Position with { Z = 0 });
        for (int i = 0; i < count; i++)
        {
            // The pool is used as a ring: the pointer keeps growing and the remainder brings it
            // back to the first rock after the last one.
            Asteroid asteroid = asteroidPool[++asteroidPoolPointer % PoolSize];
            asteroid.Transform.Position = edge + new Vector3(Rng.Range(0f, count - 1) + 0.5f, 1 + i - (count - 1) / 2f, ShipDepth * 0.5f);
            asteroid.SetHitPoints(1);
            // Standing still also protects a new rock: it begins beyond the right edge, and
            // LookAfterAsteroids switches off unseen rocks that move or lie behind the ship.
            asteroid.SetVelocity(Vector3.Zero);
            asteroid.SetAngularVelocity(Rng.OnSphere() * Rng.Range(0f, 45f));
            asteroid.SceneObject.SetActive(true);
        }

        (hitsOfRound, passageIsSafe) = (0, false);
        pilotAstronaut!.LookingController.SetTemporaryPointOfInterest(edge, 5);
    }

    /// <summary>Who drifts out of the picture is forgotten; who comes too near is feared, and bumps.</summary>
    private void LookAfterAsteroids()
    {
        foreach (Asteroid asteroid in asteroidPool)
        {
            // Forgetting a rock that is off lets it bump and frighten anew when the pool brings it
            // back.
            if (!asteroid.SceneObject.ActiveSelf)
            {
                touching.Remove(asteroid);
                feared.Remove(asteroid);
                continue;
            }

            Vector3 place = asteroid.Transform.Position;
            bool isBehind = place.X < Ship.Position.X - 3;
            // An unseen rock stays on while it rests ahead of the ship, since the ship is still to
            // reach it.
            if ((isBehind || asteroid.Velocity != Vector3.Zero) && !Utils.IsPosVisible(place, new Vector2(1.1f, 1.5f), mainCam))
            {
                asteroid.SceneObject.SetActive(false);
                continue;
            }

            // Tests an ellipsoid: the rock is brought to the ship's depth, into its own space, and
            // divided by the half axes in Hull. A rock 1.2 ahead gives 1.2 / 2.4 = 0.5, squared
            // 0.25, and touches; one 1.8 to the side gives about 1.29, squared 1.65, and does not.
            Vector3 seen = Ship.ToLocalPoint(place with { Z = Ship.Position.Z }) / Hull;
            if (seen.LengthSquared() < 1)
            {
                // Add is true just on the first look inside, so a touch counts as one bump until
                // the rock has been outside again.
                if (touching.Add(asteroid))
                {
                    HandleSpaceShipHitByAsteroid(asteroid);
                }
            }
            else
            {
                touching.Remove(asteroid);
            }

            // Add has to stay last, so that a rock is marked as feared when it is really near. The
            // mark stays until the rock is off, and so one rock starts one panic.
            if (place.X > Ship.Position.X && place.X - Ship.Position.X < Frightening
                && MathF.Abs(place.Y - Ship.Position.Y) < 1.6f && feared.Add(asteroid))
            {
                AstronautPanicLoop(pilotAstronaut!, asteroid);
            }
        }
    }

    /// <summary>Until it has gone by, or is gone.</summary>
    private static void AstronautPanicLoop(Astronaut astronaut, Asteroid asteroid)
    {
        astronaut.Animator.SetTrigger("Panic");
        astronaut.Say("character_startled");
        astronaut.DoAfter(SecondsOfPanic, () =>
        {
            // Checked anew every 0.4 seconds. The panic ends when the rock is off, has passed to
            // the left of the astronaut or flies off to the right.
            if (asteroid.IsOn && asteroid.Transform.Position.X > astronaut.Transform.Position.X && asteroid.Velocity.X <= 0)
            {
                AstronautPanicLoop(astronaut, asteroid);
            }
        });
    }

    private void AsteroidBlasted(Asteroid blasted)
    {
        // A new blast starts the three seconds afresh, and the stopped routine can't look
        // alongside the new one.
        looking?.Stop();
        looking = StartRoutine(LookForFreeWay());
        foreach (Asteroid other in asteroidPool)
        {
            Vector3 way = (other.Transform.Position - blasted.Transform.Position) with { Z = 0 };
            float distance = way.Length();
            // Leaving out the blasted rock also avoids a direction of length zero.
            if (other != blasted && other.SceneObject.ActiveSelf && distance < PushedWithin)
            {
                // The push fades with distance, from 0.9 of the ship's top speed at 0.5 to nothing
                // at 4.
                other.SetVelocity(way.Normalized() * Utils.RemapValue(distance, 0.5f, PushedWithin, 0.9f * maxSpaceShipSpeed, 0));
                // The spin grows with distance instead: a rock 2 away gets 180 to 225.
                other.SetAngularVelocity(Rng.OnSphere() * (distance * 90 + Rng.Range(0f, 45f)));
            }
        }

        if (HasHero)
        {
            Hero.SayAfter(0.2f, "voltan_positive_reactions");
        }
    }

    /// <summary>A round counts as soon as all rocks that are left drift out of the way, unless one has hit the ship.</summary>
    private IEnumerator LookForFreeWay()
    {
        // Waits before it looks, about twenty times in all, and ends early once the passage is
        // safe.
        for (float waited = 0; waited < SecondsToGetOutOfWay && !passageIsSafe; waited += SecondsBetweenLooks)
        {
            yield return Wait.Seconds(SecondsBetweenLooks);
            if (hitsOfRound == 0 && TestSafePassege())
            {
                PassSafely();
            }
        }
    }

    /// <summary>
    /// Also true when no rock is on any more, so a round with everything blasted counts.
    /// </summary>
    private bool TestSafePassege() => asteroidPool.TrueForAll(GetsOutOfWay);

    private bool GetsOutOfWay(Asteroid asteroid)
    {
        float above = asteroid.Transform.Position.Y - Ship.Position.Y;
        // Height alone is not enough: a rock resting 3 above the ship still blocks the round,
        // while one rising there does not. The limits differ, 2.5 above and 2 below.
        return !asteroid.SceneObject.ActiveSelf || (above > 2.5f && asteroid.Velocity.Y > 0) || (above < -2 && asteroid.Velocity.Y < 0);
    }

    private void PassSafely()
    {
        // Keeps a round from counting twice. NewAsteroidRound clears the flag for the next one.
        if (!passageIsSafe && SpaceShipIsInDanger)
        {
            passageIsSafe = true;
            tier++;
            SafePassageCelebration();
        }
    }

    private void SafePassageCelebration()
    {
        pilotAstronaut!.Celebrate();
        pilotAstronaut!.Say("character_cheer");
        // A chain of callbacks: the door opens, the passenger rises, and once up he looks at the
        // hero and cheers.
        spaceShip!.OpenDoor(() => StartRoutine(passengerAstronaut.Rise(new Vector3(0, 0.6f, -0.1f), 90, 0.3f, isSitting: false, () =>
        {
            passengerAstronaut.LookingController.SetTemporaryObjectOfInterest(Hero.HeadTransform);
            passengerAstronaut.Celebrate();
            passengerAstronaut.Say("character_celebrate_short");
            After(2, () =>
            {
                // Two seconds later the mission may be over. Door and seat are then left alone, as
                // EndMission moves both itself.
                if (SpaceShipIsInDanger)
                {
                    spaceShip.CloseDoor();
                    StartRoutine(passengerAstronaut.Rise(Vector3.Zero, 0, 0.3f, isSitting: true));
                }
            });
        })));
    }

    private void HandleSpaceShipHitByAsteroid(Asteroid asteroid)
    {
        Vector3 way = (Ship.Position - asteroid.Transform.Position) with { Z = 0 };
        // Points from the rock to the ship, with any push forward cut off, so a rock from behind
        // can't speed things up. Its length is the speed before the bump, so it has to be worked
        // out before the speed is cut.
        Vector3 impact = (way with { X = MathF.Min(way.X, 0) }).Normalized() * currentSpaceShipSpeed;
        Vector3 forward = Vector3.Transform(Vector3.UnitZ, spaceShipBaseRotation);

        // Straight on it stops the ship; from above or below it hardly matters.
        float angle = Vectors.Angle(-impact, forward);
        // Straight ahead gives 1 and stops the ship, 45 degrees gives 0.5 and halves its speed, 90
        // gives 0. Beyond that it turns negative, and the clamp below keeps the ship from gaining
        // speed.
        float severity = 1 - angle / 90;
        currentSpaceShipSpeed *= 1 - Math.Clamp(severity, 0, 1);

        // Its nose is thrown down by what comes from above.
        StartRoutine(Lurch((way.Y < 0 ? angle : -angle) * severity * quillory.Easing.Sinusoidal.InOut(angle / 45)));
        asteroid.Punch(Vector3.Zero);
        // Throws the rock off ahead of the ship at up to twice the old speed, and at 0.4 of it at
        // least, plus 2 up or down, away from the ship. Straight on at speed 3, it leaves at 6.
        asteroid.SetVelocity(impact * (-2 * MathF.Max(0.2f, severity)) + new Vector3(0, -MathF.Sign(way.Y) * 2, 0));
        asteroid.Transform.Fire("asteroid_impact");
        VisualEffects.Instance?.ShakeCamera(0.2f, 1);
        pilotAstronaut!.Animator.SetTrigger("LooseBallance");
        passengerAstronaut.Animator.SetTrigger("LooseBallance");
        passengerAstronaut.Say("character_shocked");
        pilotAstronaut.DoAfter(0.8f, () =>
        {
            pilotAstronaut.Animator.SetTrigger("NegativeReaction");
            pilotAstronaut.Say("character_frustrated");
        });
        if (HasHero)
        {
            Hero.Say("voltan_oof");
            WaitForShip();
        }

        // Ends the special count of the first round, while hitsOfRound stops LookForFreeWay from
        // passing this round.
        hitsOfShip++;
        hitsOfRound++;
    }

    /// <summary>Until it is as fast again as he is.</summary>
    private void WaitForShip()
    {
        // A finger that holds him goes first; he is not sent anywhere then.
        if (Hero.IsDragged)
        {
            return;
        }

        Boots.SetDestination((Ship.Position with { Z = 0 }) + new Vector3(4, 1, 0), forwardTiltMode: false);
        Hero.LookingController.SetTemporaryObjectOfInterest(Ship, 4);
        Hero.DoAfter(1, () =>
        {
            Hero.NegativeReaction();
            Hero.Say("voltan_unsatisfied");
        });
    }

    /// <summary>
    /// Turns the ship's base rotation by the kick and lets it swing back to Ahead within two
    /// seconds. The kick is 0 for a bump straight on, 22.5 at 45 degrees and 0 again at 90.
    /// </summary>
    private IEnumerator Lurch(float kick)
    {
        isLurching = true;
        Quaternion start = spaceShipBaseRotation * Rotations.FromEuler(kick, 0, 0);
        Vector3 axis = Rng.OnSphere();
        for (float elapsed = 0; elapsed < SecondsOfLurch; elapsed += Time.Delta)
        {
            float share = elapsed / SecondsOfLurch;
            // Unclamped because settleCurve goes up to 1.05, and the ship should swing a little
            // past its course. The shaking on top takes about 0.42 seconds a swing and shrinks
            // evenly, from 7 to 3.5 at half time.
            spaceShipBaseRotation = Rotations.SlerpUnclamped(start, Ahead, settleCurve.Evaluate(share))
                * Rotations.About(axis, 7 * MathF.Sin(15 * elapsed) * (1 - share));
            yield return null;
        }

        // The last frame falls short of a full share, so the exact course is set here.
        spaceShipBaseRotation = Ahead;
        isLurching = false;
    }
}
