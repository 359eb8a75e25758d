namespace Bravonauts.Places.AtHome;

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
        for (int i = 0; i < pictures.Length; i++)
        {
            set.Posters[i].AnswerTouch(pictures[i].Sound, pictures[i].Effect, new Vector3(0, 0, -0.2f), swing: 9);
        }

        set.SpeakerTower.AnswerTouch("sfx_bass", Particles.Notes, new Vector3(0, 1.6f, -0.5f));
        set.Window.AnswerTouch("sfx_sparkle", Particles.Sparkle, new Vector3(0, 0, -0.3f));
        set.Drapes.AnswerTouch("sfx_curtain");
        set.StageLamps.AnswerTouch("sfx_Zbv_lightSwitch", Particles.Sparkle, new Vector3(0, -0.5f, -0.3f), swing: 3);
        set.StringLights.AnswerTouch("sfx_star", swing: 1);
        set.Bunting.AnswerTouch("sfx_Zbv_swish_small", swing: 1);

        // Only for fingers: whatever falls near by would lie down on it, out of a wide picture.
        set.Rug.AddTouchBox(default, new Vector3(7, 0.06f, 1.7f));
        set.Rug.AnswerTouch("sfx_keyboard", Particles.Notes, new Vector3(0, 0.2f, 0));
        set.Crate.AnswerTouch("sfx_Zbv_brick_click_01");
        set.SnackTable.AnswerTouch("sfx_knock");
    }
}
