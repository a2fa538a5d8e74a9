layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normal;
layout(location = 2) in vec4 hull;
layout(location = 3) in vec4 color;
layout(location = 4) in vec2 place;
layout(location = 5) in vec4 bones;     // two bones, share of the first, look

layout(std140) uniform Bones { vec4 rows[768]; };

uniform vec4 tint;

#if defined(SHADOWMAP)
void show(vec3 world, vec3 bent) { gl_Position = toShadow * vec4(world, 1) * 2 - vec4(1, 1, 1, 1); }

#elif defined(OUTLINE)
flat out vec3 ink;
flat out float mist;
out vec3 grain;

void show(vec3 world, vec3 bent)
{
    vec4 p = toClip * vec4(world, 1);
    vec2 aside = (toClip * vec4(bent, 0)).xy * vec2(sun.w, 1) * fogRange.z;
    float size = length(aside);
    if (size > 0)
        p.xy += aside / size * min(1, size * 1.6) / vec2(sun.w, 1) * eye.w * p.w * pow(clamp(p.w, 4, 22) / 9, -.65);
    p.z += (size > 0 ? .0004 : .003) * p.w;
    gl_Position = p;
    ink = mix(color.rgb * tint.rgb * .28, vec3(.165, .129, .251), .45);
    mist = clamp((length(eye.xyz - world) - fogRange.x) * fogRange.y, 0, 1) * fog.w;
    grain = position;
}

#else
out vec3 toEye;
out vec3 facing;
out vec3 at;
out vec3 albedo;
out vec3 grain;
flat out int look;
#ifdef GLASS
out float cover;
#endif
#ifdef SHADOW
out vec3 inShadow;
#endif
#if defined(LAMPS) && defined(HARD)
out vec3 fromLamps;
#endif
#ifdef PICTURE
uniform vec4 pictureTurn;       // two rows of a turn and scale
uniform vec2 pictureMove;
out vec2 uv;
#endif

void show(vec3 world, vec3 bent)
{
    gl_Position = toClip * vec4(world, 1);
    at = world;
    toEye = eye.xyz - world;
    facing = bent;
    albedo = color.rgb * tint.rgb;
    look = int(bones.w);
    grain = position;
#ifdef GLASS
    cover = color.a;
#endif
#ifdef SHADOW
    inShadow = (toShadow * vec4(world + normalize(bent) * .03, 1)).xyz;
#endif
#if defined(LAMPS) && defined(HARD)
    fromLamps = lamplight(world, normalize(bent));
#endif
#ifdef PICTURE
    vec2 p = place * 8 - .5;
    uv = vec2(dot(pictureTurn.xy, p), dot(pictureTurn.zw, p)) + .5 + pictureMove;
#endif
}
#endif

void main()
{
#ifdef SKINNED
    int a = int(bones.x) * 3, b = int(bones.y) * 3;
    float share = bones.z / 255;
    vec4 x = mix(rows[b], rows[a], share), y = mix(rows[b + 1], rows[a + 1], share), z = mix(rows[b + 2], rows[a + 2], share);
#else
    vec4 x = rows[0], y = rows[1], z = rows[2];
#endif
    vec4 p = vec4(position, 1);
#ifdef OUTLINE
    vec3 n = hull.xyz;
#else
    vec3 n = normal.xyz;
#endif
    show(vec3(dot(x, p), dot(y, p), dot(z, p)), vec3(dot(x.xyz, n), dot(y.xyz, n), dot(z.xyz, n)));
}
