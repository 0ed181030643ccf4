namespace CrumbClub.Engine;

/// <summary>Told when the player confirms the focused object by key.</summary>
public interface ISubmitHandler
{
    void OnSubmit();
}
