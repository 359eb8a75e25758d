/*
 * Makes the posters, hangings and furniture of the band room answer a finger, by handing each one
 * to HomeThings.AnswerTouch with a sound and, for some, a particle effect and a swing of its own.
 * The objects come from room.Set, so the set has to be built before AddTo runs.
 */
using System.Numerics;
using Bravonauts.Content.Effects;

namespace Bravonauts.Content.PlaySets.AtHome;

/// <summary>Whatever else hangs and stands in the band room: it answers a finger.</summary>
internal static class BandRoomThingsToTouch
{
    public static void AddTo(BandRoom room)
    {
        BandRoomSet set = room.Set;
        (string Sound, SceneObject Effect)[] pictures =
        [
            ("sfx_star", Particles.Stars),
            ("sfx_squeak", Particles.Hearts),
            ("sfx_electric", Particles.Sparkle),
            ("sfx_boing", Particles.Notes),
        ];
        // Poster and entry go together by index: poster 2 plays sfx_electric and throws Sparkle.
        // The set needs at least as many posters as there are entries, or the index runs out of
        // range; a poster beyond the last entry gets no answer here.
        for (int i = 0; i < pictures.Length; i++)
        {
            HomeThings.AnswerTouch(set.Posters[i], pictures[i].Sound, pictures[i].Effect, new Vector3(0, 0, -0.2f), swing: 9);
        }

        HomeThings.AnswerTouch(set.SpeakerTower, "sfx_bass", Particles.Notes, new Vector3(0, 1.6f, -0.5f));
        HomeThings.AnswerTouch(set.Window, "sfx_sparkle", Particles.Sparkle, new Vector3(0, 0, -0.3f));
        HomeThings.AnswerTouch(set.Drapes, "sfx_curtain");
        HomeThings.AnswerTouch(set.StageLamps, "sfx_Zbv_lightSwitch", Particles.Sparkle, new Vector3(0, -0.5f, -0.3f), swing: 3);
        HomeThings.AnswerTouch(set.StringLights, "sfx_star", swing: 1);
        HomeThings.AnswerTouch(set.Bunting, "sfx_Zbv_swish_small", swing: 1);

        // Only for fingers: whatever falls near by would lie down on it, out of a wide picture.
        set.Rug.AddTouchBox(default, new Vector3(7, 0.06f, 1.7f));
        HomeThings.AnswerTouch(set.Rug, "sfx_keyboard", Particles.Notes, new Vector3(0, 0.2f, 0));
        HomeThings.AnswerTouch(set.Crate, "sfx_Zbv_brick_click_01");
        HomeThings.AnswerTouch(set.SnackTable, "sfx_knock");
    }
}
