/*
 * The mechanic never takes over the work; tapping him plays a small scene that ends with the hero
 * turning to the child. MechanicTapped starts it, either from a tap or from the driver's greeting,
 * and GiveUpOnMechanic closes it 1.5 seconds after the wave. HandleMechanic first makes sure that
 * he is on his chair, and how he snores, sleeps on or takes a splash is left to SleepyMechanic.
 */
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <content>The mechanic is asked first, always in vain.</content>
internal sealed partial class CarServiceActivityController
{
    private SleepyMechanic Sleeper => MechanicBrickling.Get<SleepyMechanic>()!;

    /// <summary>The hero goes there and waves at him. Then he has to do the work himself.</summary>
    public void MechanicTapped()
    {
        Civilian mechanic = MechanicBrickling;
        Sleeper.Snore();
        // A busy hero is not called away from his work; only the mechanic reacts.
        if (!IsFree(Starbrave))
        {
            mechanic.Animator.SetTrigger("Disbelieve");
            return;
        }

        Vector3 beside = (mechanic.Transform.Position + new Vector3(1.5f, 0, -0.5f)) with { Y = 0 };
        Starbrave.GoToDestination(beside, () => Starbrave.TurnTo(mechanic.Transform.Position, () =>
        {
            Starbrave.LookingController.SetTemporaryObjectOfInterest(mechanic.HeadTransform, SecondsOfGlance);
            Starbrave.WaveAt(mechanic.HeadTransform);
            if (Sleeper.Snore())
            {
                mechanic.Animator.SetTrigger("Disbelieve");
            }

            Starbrave.DoAfter(1.5f, GiveUpOnMechanic);
            StartRoutine(Utils.DoAfter(1.5f, () => mechanic.Transform.PlaySound("vo_Zbv_character_frustrated_1")));
        }), 0.5f);
    }

    /// <summary>
    /// Place and amount of the water make no difference: each call is one splash.
    /// </summary>
    public void HandleWaterSprayedOnMechaninc(Vector3 impactPoint, int amount) => Sleeper.Splash();

    /// <summary>He was tapped or put down.</summary>
    private void HandleMechanic()
    {
        if (Sleeper.IsOnChair)
        {
            MechanicTapped();
        }
        else
        {
            // Put down away from his chair, he sees to his sleep first, and the hero is not sent
            // to him.
            Sleeper.SleepOn();
        }
    }

    private void GiveUpOnMechanic()
    {
        Starbrave.LookingController.SetTemporaryObjectOfInterest(Child, 5);
        Starbrave.TurnTo(Child.Position, () =>
        {
            Starbrave.Animator.SetTrigger("Disbelieve");
            Starbrave.DoVO("vo_Zbv_starbrave_Ugh_1");
            // The driver is looked up only after the turn, so one who has left meanwhile is simply
            // passed over.
            if (CurrentlyParkedCar?.DriverBrickling is { } driver)
            {
                driver.Animator.SetTrigger($"Impatient_{Rng.Range(1, 4)}");
                driver.LookingController.SetTemporaryObjectOfInterest(Child, SecondsOfGlance);
            }
        });
    }
}
