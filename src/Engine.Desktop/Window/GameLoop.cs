using System.Diagnostics;

namespace Engine.Desktop;

/// <summary>Plays a stage in a window, frame by frame, until someone closes it.</summary>
public static class GameLoop
{
    private const int HiddenPauseMilliseconds = 50;

    /// <summary>Scenes that only lead on to the next one.</summary>
    private const int MostAhead = 4;

    /// <param name="pictures">Ends after so many, for measuring.</param>
    public static void Run(Stage stage, GameWindow window, int pictures = int.MaxValue) => RunUntil(stage, window, () => --pictures <= 0);

    /// <param name="isOver">Asked after each picture.</param>
    public static void RunUntil(Stage stage, GameWindow window, Func<bool> isOver)
    {
        Device device = stage.Get<Device>();
        Preferences preferences = stage.Get<Preferences>();
        Quality quality = stage.Get<Quality>();
        var pacer = new FramePacer();
        long last = Stopwatch.GetTimestamp();
        long lastShown = last;
        while (true)
        {
            window.Listen();
            if (device.IsQuitting)
            {
                return;
            }

            long now = Stopwatch.GetTimestamp();
            int due = pacer.Take(Stopwatch.GetElapsedTime(last, now).TotalSeconds, stage.Scenes.IsBehindCurtain);
            last = now;
            if (window.IsHidden)
            {
                // Nobody plays. The time that passes meanwhile is not made up for, and the system may end the app without a word.
                preferences.Save();
                Thread.Sleep(HiddenPauseMilliseconds);
                lastShown = now;
                continue;
            }

            PlayFrames(stage, due, pacer);
            if (device.IsQuitting)
            {
                return;
            }

            if (due > 0)
            {
                window.Show();
                quality.ReportPicture((float)Stopwatch.GetElapsedTime(lastShown).TotalSeconds);
                lastShown = Stopwatch.GetTimestamp();
                if (isOver())
                {
                    return;
                }
            }
            else
            {
                Thread.Sleep(1);
            }
        }
    }

    private static void PlayFrames(Stage stage, int due, FramePacer pacer)
    {
        for (int i = 0; i < due; i++)
        {
            stage.Scenes.IsCatchingUp = i > 0;
            stage.Step();
        }

        stage.Scenes.IsCatchingUp = false;

        // Nobody would see a picture that the next scene takes away at once, and that scene comes all the sooner.
        for (int ahead = 0; due > 0 && ahead < MostAhead && stage.Scenes.IsChangeDue; ahead++)
        {
            pacer.PlayAhead();
            stage.Step();
        }
    }
}
