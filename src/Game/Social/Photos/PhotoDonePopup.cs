using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>Shows the photograph that was just taken, and opens its folder or copies it.</summary>
internal sealed class PhotoDonePopup : NestedPopup
{
    private const float c_dropSeconds = 0.3f;
    private const float c_tilt = 3.5f;

    private SceneObject m_frame = null!;
    private SceneObject m_confetti = null!;
    private PhotoImage m_photo = null!;
    private GameText m_names = null!;
    private GameText m_date = null!;
    private GameText m_place = null!;
    private UberButton m_openFolder = null!;
    private UberButton m_copy = null!;
    private Picture? m_picture;
    private string m_folder = "";

    public static PhotoDonePopup Create(SceneObject canvas)
    {
        var root = Kit.Fill(canvas, "PhotoDone");
        root.SetActive(false);
        Kit.Veil(root, 0.86f);
        var popup = CreateFor<PhotoDonePopup>(root);
        Kit.Rays(root, 540, 850, 1300);
        Kit.Header(root, 160, 160, 760, 132, "PhotoDoneHeader");
        Kit.CloseButton(root, 990, 100);
        var frame = popup.m_frame = Kit.Area(root, 110, 345, 860, 1010, "Frame");
        Kit.KeepFacing(frame);
        frame.Transform.LocalRotation = c_tilt;
        var photo = Kit.Area(frame, 44, 34, 772, 808, "Photo").Add<Image>();
        photo.IsRaycastTarget = false;
        popup.m_photo = photo.Object.Add<PhotoImage>();
        Kit.Picture(frame, 0, 0, 860, 1010, "ui/photo_frame");
        popup.m_names = Kit.CentredLine(frame, 430, 912, 760, TextLook.Bold(52));
        popup.m_date = Kit.CentredLine(frame, 430, 964, 760, TextLook.Reading(32).Soft);
        popup.m_place = Kit.Label(root, 60, 1402, 960, 120, TextLook.White(40, KitColours.OnBar));
        var confetti = Sprays.Add(root, "Confetti", Sprays.Shower(root.Stage.Art));
        confetti.Rect.PlaceFromTop(540, 700, 0, 0);
        popup.m_confetti = confetti.Object;
        popup.m_openFolder = Kit.Button(root, 88, 1540, 440, 140, "PhotoOpenFolder");
        popup.m_copy = Kit.Button(root, 552, 1540, 440, 140, "PhotoCopy", ButtonState.CTA);
        return popup;
    }

    public void Open(Picture picture, string file, string? friend)
    {
        m_picture = picture;
        m_photo.Set(file);
        m_folder = Path.GetDirectoryName(file)!;
        LocalizationUtil.SetText(m_place, "PhotoSaved", m_folder);
        m_names.Text = friend is null
            ? PlayerName.Own
            : Localisation.LocalisationManager.Instance.TranslateWithParameter("PhotoCaption", PlayerName.Own, friend);
        ShowDate(Stage.Clock.UtcNow.ToLocalTime());
        m_copy.SetText("PhotoCopy");
        m_copy.SetButtonState(ButtonState.CTA);
        OpenScreen();
        m_confetti.SetActive(false);
        m_confetti.SetActive(true);
        Stage.Motions.Play(m_frame, c_dropSeconds, way => m_frame.Transform.ScaleTo(float.Lerp(1.15f, 1, way)), Easing.OutBack);
    }

    protected override void AddEvents()
    {
        m_openFolder.OnButtonPressed += OpenFolder;
        m_copy.OnButtonPressed += Copy;
    }

    protected override void RemoveEvents()
    {
        m_openFolder.OnButtonPressed -= OpenFolder;
        m_copy.OnButtonPressed -= Copy;
        m_picture = null;
    }

    private void ShowDate(DateTime date)
    {
        var months = Localisation.LocalisationManager.Instance.CurrentLanguageDetails.DateFormat.LongMonths;
        LocalizationUtil.SetText(m_date, "PhotoDate", date.Day, months?[date.Month - 1] ?? $"{date.Month}");
    }

    private void OpenFolder()
    {
        if (Stage.Window is not { } window || window.OpenFolder(m_folder))
            return;
        window.Clipboard = m_folder;
        Toasts.Show(LocalizationUtil.GetLocalization("AddressCopied"), "icon_folder");
    }

    private async void Copy()
    {
        if (m_picture is not { } picture)
            return;
        m_copy.SetButtonState(ButtonState.Disabled);
        // On another thread, because compressing takes longer than a frame.
        var png = await Task.Run(picture.ToPng);
        var isCopied = Stage.Window?.CopyPicture(png) ?? false;
        // The popup was closed meanwhile. The picture is in the clipboard all the same.
        if (m_picture != picture)
            return;
        if (isCopied)
            m_copy.SetText("Copied");
        else
            m_copy.SetButtonState(ButtonState.CTA);
    }
}
