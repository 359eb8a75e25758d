/*
 * Sends a free hero to squirt the tapped brick, and holds the cheers for a hit, a round and a
 * level. A shot runs as a routine: turn, aim, squirt, then take the brick off the line if it was
 * hit. Several heroes may shoot at once, even at the same brick, so IsShooting guards each station
 * and currentTargets decides whose hit counts.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>From the tap on a brick to the cheers.</summary>
internal sealed partial class TargetPracticeActivity
{
    private void Shoot(TargetPracticeTarget target)
    {
        // If nobody is free the tap is dropped, not kept for later.
        ShootingStation[] free = [.. shootingStations.Where(station => !station.IsShooting && Has(station.actor!))];
        if (free.Length > 0)
        {
            // Starts the wait for the next hint afresh.
            timeoutSubject.OnNext(Unit.Default);
            StartRoutine(Shoot(Rng.Pick(free), target));
        }
    }

    private IEnumerator Shoot(ShootingStation station, TargetPracticeTarget target)
    {
        // While this is set, the hero gets no other brick and GivesUp refuses to lend him. Every
        // way out has to clear it.
        station.IsShooting = true;
        yield return Wait.ForEnd(turnToBehaviour.Turn(station.actor!, target.HitPosition).Timeout(LongestTurn, Unit.Default));
        Aim(station);
        // Another hero may have brought the brick down during the turn.
        if (target.IsDestroyed)
        {
            station.IsShooting = false;
            yield break;
        }

        TargetPracticeProjectile projectile = projectilePrefab!.Spawn(station.spawnPoint!.Position, Quaternion.Identity);
        Sound(shootSound);
        bool isHit = false;
        yield return Wait.ForEnd(projectile.ShootAt(target, miss: Rng.Value <= missChance).Do(hit => isHit = hit));
        projectile.DestroyIt();
        station.IsShooting = false;
        // Remove is true only for the first hit on a brick. After a miss the gun stays up until
        // the timer from Aim lowers it.
        if (!isHit || !currentTargets.Remove(target))
        {
            yield break;
        }

        target.DestroyIt();
        Sound(hitSound);
        // After the last brick the whole round is cheered by CelebrateRound instead.
        if (currentTargets.Count > 0)
        {
            yield return Wait.ForEnd(Celebrate(station.actor!));
        }

        // He may have been given the next brick meanwhile.
        if (!station.IsShooting)
        {
            Lower(station);
        }
    }

    private void Aim(ShootingStation station)
    {
        if (!station.actor!.Has(aimWatergunTrait))
        {
            station.actor!.AddTrait(aimWatergunTrait);
        }

        station.IsFacingTarget = true;
        // A new shot replaces the timer of the one before, so the hero turns back only after
        // turnBackDelay without another.
        station.TurningBack.Disposable = After.Seconds(turnBackDelay)
            .SelectMany(_ => turnToBehaviour.Turn(station.actor!, station.idlePoint!.Position))
            .Subscribe(_ => Rest(station));
    }

    private void Rest(ShootingStation station)
    {
        station.IsFacingTarget = false;
        Lower(station);
    }

    private void Lower(ShootingStation station)
    {
        if (station.actor!.Has(aimWatergunTrait))
        {
            station.actor!.RemoveTrait(aimWatergunTrait);
        }
    }

    private Observable<Unit> CelebrateRound(ShootingStation station)
    {
        // Stops a pending turn back, since the hero is turned here anyway.
        station.TurningBack.Disposable = null;
        return turnToBehaviour.Turn(station.actor!, station.idlePoint!.Position).Timeout(LongestTurn, Unit.Default)
            .SelectMany(static _ => After.Seconds(Rng.Range(0.1f, 0.75f)))
            .SelectMany(_ => Celebrate(station.actor!));
    }

    private Observable<Unit> CelebrateLevel(ShootingStation station) =>
        After.Seconds(Rng.Range(0.25f, 1.75f)).SelectMany(_ => Celebrate(station.actor!));

    /// <summary>Over as soon as somebody else has him.</summary>
    private Observable<Unit> Celebrate(IActor actor) => Has(actor)
        ? celebrateBehaviour.Play(actor).Until(CastingService.WhenLost(actor, this)).Timeout(LongestCheer, Unit.Default)
        : Observable.Empty<Unit>();
}
