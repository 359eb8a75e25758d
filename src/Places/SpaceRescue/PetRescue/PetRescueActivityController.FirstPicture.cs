using System.Collections;

namespace Bravonauts.Places.SpaceRescue;

/// <content>Why the hero comes at all: the pet is carried off, and he shoots up after it.</content>
internal sealed partial class PetRescueActivityController
{
    /// <summary>It begins so near the eye, and drifts away to where he can reach it.</summary>
    private const float FirstDistance = 13;
    private const float SecondsOfDrifting = 5;
    private const float SecondsBetweenCries = 2;

    /// <summary>Time enough to say hello first.</summary>
    private const float SecondsToGreet = 1.5f;

    /// <summary>Where one sees it, for each unit that it is away.</summary>
    private static readonly Vector3 InPicture = new(-0.14f, 0.06f, 1);

    private IEnumerator DriftAheadOf(VoltanIntroActivityController intro)
    {
        Pet.CanDrag = false;

        // One sees its face all the way.
        Pet.Transform.LocalEulerAngles = new Vector3(16, 118, -12);
        Transform eye = cameraDemo!.Transform;
        float nextCry = 1;
        for (float elapsed = 0; Hero.CurrentActivity == intro; elapsed += Time.Delta)
        {
            float share = quillory.Easing.Quadratic.InOut(MathF.Min(1, elapsed / SecondsOfDrifting));
            Transform.Position = eye.Position + InPicture * float.Lerp(FirstDistance, -eye.Position.Z, share);
            if (elapsed > nextCry)
            {
                nextCry += SecondsBetweenCries;
                activePetstronaut.AttractAttention();
            }

            yield return null;
        }

        yield return Wait.Seconds(SecondsToGreet);
        TakeHero();
    }
}
