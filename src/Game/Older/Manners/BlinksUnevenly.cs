using Bravonauts.Casting;
using Bravonauts.Commanded;
using Bravonauts.Faces;

namespace Bravonauts.Older;

/// <summary>
/// Gives everybody who has a face blinks like those of <see cref="EyeBlinks"/>, uneven and sometimes double, in place of a steady beat.
/// </summary>
public sealed class BlinksUnevenly : BehaviourAdder
{
    public override void AddActorBehaviour(IActor actor, Container diContainer)
    {
        if (actor.GetActorComponent<FacialExpressionsComponent>() is not { } face
            || actor.GetActorComponent<PrefabReferences>() is not { } figure || face.Get<EyeBlinks>() != null)
        {
            return;
        }

        face.blinksByItself = false;
        face.SceneObject.Add<EyeBlinks>(eyes => (eyes.faceRenderer, eyes.eyesClosedTexture) = (figure.FaceRenderer, figure.EyesClosedTexture));
    }
}
