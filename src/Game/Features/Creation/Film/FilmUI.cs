using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>What lies over the film: its dark edges and its words.</summary>
public sealed class FilmUI : Component
{
    OpeningFilm? _film;

    public Label textFilm = null!;

    public IEnumerator StartLoad() => OpeningFilm.Load(film => _film = film);

    /// <summary>Until it ends or is skipped.</summary>
    public IEnumerator StartPlay()
    {
        SetActive(true);
        while (_film.Alive() is { IsPlaying: true } film)
        {
            if (textFilm.Text != film.Words)
                Tell(film.Words);
            yield return null;
        }
    }

    void Tell(string words)
    {
        (textFilm.Text, textFilm.Alpha) = (words, 0);
        Tween.Kill(textFilm);
        textFilm.FadeTo(1, 1);
    }

    /// <summary>A touch on the film asks whether to skip it; meanwhile it waits.</summary>
    public void OnClickMediaPlayer()
    {
        if (_film.Alive() is not { IsPlaying: true, IsPaused: false } film)
            return;
        film.IsPaused = true;
        VelmoraUIRoot.instance.ShowMsgBox(true, 6318, film.Stop, () => film.IsPaused = false);
    }
}
